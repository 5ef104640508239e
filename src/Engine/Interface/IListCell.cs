namespace Morvex.Engine;

/// <summary>Called on a cell's components each time the list gives it an item.</summary>
public interface IListCell
{
    void ScrollCellIndex(int index);
}
