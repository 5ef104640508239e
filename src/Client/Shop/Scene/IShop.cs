namespace Morvex;

/// What people who walk need to know of the shop.
public interface IShop
{
    /// A point where people appear and leave, and its number.
    Vector3 SceneEnterPos(out int index);

    /// Somewhere in front of the door that nobody else is heading for.
    Vector3 GetOutDoorPos(Walker querier);

    /// Where to stand when coming from outside, best places first.
    List<Vector3> GetPriorityGridsPos();

    /// The same around a place, nearest first.
    List<Vector3> GetAroundGridsPos(Vector3 pos);

    /// Not on the outermost ring of cells.
    bool IsInShop(Vector3 pos);

    bool IsInWaitArea(Vector3 pos);

    /// Claims the cell there, and gives up all others. False when somebody else holds it.
    bool SetGridCharacter(Vector3 pos, Walker agent);

    void RemoveCharacterGrid(Walker agent);
}
