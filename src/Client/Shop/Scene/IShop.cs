namespace Morvex;

/// <summary>What walking people need from the shop: where to come in, where to stand and where to leave.</summary>
public interface IShop
{
    /// <summary>Returns a point where people appear and leave, and its index.</summary>
    Vector3 SceneEnterPos(out int index);

    /// <summary>Returns a point in front of the door that nobody else is heading for.</summary>
    Vector3 GetOutDoorPos(Walker querier);

    /// <summary>Returns the cells to try when coming from outside, best first.</summary>
    List<Vector3> GetPriorityGridsPos();

    /// <summary>Returns the cells to try around a position, nearest first.</summary>
    List<Vector3> GetAroundGridsPos(Vector3 pos);

    /// <summary>True if the position is in the shop, but not on the outermost ring of cells.</summary>
    bool IsInShop(Vector3 pos);

    bool IsInWaitArea(Vector3 pos);

    /// <summary>Claims the cell at this position for the walker, who gives up all others. Returns false if somebody else holds it.</summary>
    bool SetGridCharacter(Vector3 pos, Walker agent);

    void RemoveCharacterGrid(Walker agent);
}
