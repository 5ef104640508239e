namespace Morvex;

/// <summary>A placeholder cell that only shows its number, for lists that have no cell of their own yet.</summary>
public sealed class ScrollIndexCallback : Component, IListCell
{
    public Image? image;
    public Text? text;

    public void ScrollCellIndex(int idx)
    {
        Object.Name = $"Cell {idx}";
        text?.Value = Object.Name;
    }
}

/// <summary>Marks a place or a part by name.</summary>
public sealed class UnitItemCtrl : Component
{
    public string UnitName = "";

    public string getUnitName => UnitName;
    public Vector3 getUnitPosition => Transform.Position;
    public Vector3 getUnitLocalPosition => Transform.LocalPosition;
    public Vector2 getUnitSize => (Transform as RectTransform)?.Size ?? default;

    public void setText(string TextTag) => Object.Get<Text>()?.Value = Words(TextTag);
}
