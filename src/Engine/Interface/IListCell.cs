namespace Morvex.Engine;

/// Called on a cell's components each time the list gives it an item.
public interface IListCell
{
    void ScrollCellIndex(int index);
}
