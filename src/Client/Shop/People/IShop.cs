using System.Numerics;

namespace Morvex;

/// What those who walk need of the shop: where to come in, where to wait, and which cells they hold.
public interface IShop
{
    Vector3 SceneEnterPos(out int index);
    Vector3 GetOutDoorPos(Walker querier);
    List<Vector3> GetPriorityGridsPos();
    List<Vector3> GetAroundGridsPos(Vector3 pos);
    bool IsInShop(Vector3 pos);
    bool IsInWaitArea(Vector3 pos);
    bool SetGridCharacter(Vector3 pos, Walker agent);
    void RemoveCharacterGrid(Walker agent);
}
