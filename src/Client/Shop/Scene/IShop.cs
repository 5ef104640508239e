namespace Morvex;

/// <summary>What people who walk need to know of the shop.</summary>
public interface IShop
{
    /// <summary>A point where people appear and leave, and its number.</summary>
    Vector3 SceneEnterPos(out int index);

    /// <summary>Somewhere in front of the door that nobody else is heading for.</summary>
    Vector3 GetOutDoorPos(Walker querier);

    /// <summary>Where to stand when coming from outside, best places first.</summary>
    List<Vector3> GetPriorityGridsPos();

    /// <summary>The same around a place, nearest first.</summary>
    List<Vector3> GetAroundGridsPos(Vector3 pos);

    /// <summary>Not on the outermost ring of cells.</summary>
    bool IsInShop(Vector3 pos);

    bool IsInWaitArea(Vector3 pos);

    /// <summary>Claims the cell there, and gives up all others. False when somebody else holds it.</summary>
    bool SetGridCharacter(Vector3 pos, Walker agent);

    void RemoveCharacterGrid(Walker agent);
}
