using System.Numerics;

namespace Morvex.Engine;

/// What all controls share: a switch, and looks for normal, hover, down and off that come from the named style.
public abstract class Control : Component
{
    public bool Interactable { get; set; } = true;

    /// The picture that follows the state; none: the first image on the object.
    public Image? Face { get; set; }
}

public sealed class Button : Control, IPointerClick
{
    public Signal Click { get; } = new();

    /// Called by the pointer, by the tutorial and by tests alike.
    public void OnPointerClick(PointerEvent? e)
    {
        if (Interactable && Running) Click.Raise();
    }
}

/// On or off, alone or as one of a group.
public sealed class Toggle : Control
{
    public bool On { get; set; }
    public ToggleGroup? Group { get; set; }

    /// Shown while it is on.
    public SceneObject? Mark { get; set; }

    /// Raised only when the value really changes, by the player or by code.
    public Signal<bool> Changed { get; } = new();
}

/// Turning one on turns the others off first; their handlers run before its own.
public sealed class ToggleGroup : Component
{
    /// Whether the player may switch the last one off. Code always may.
    public bool AllowNone { get; set; }
}

public sealed class Slider : Control
{
    public float Min { get; set; }
    public float Max { get; set; } = 1;
    public bool WholeNumbers { get; set; }
    public float Value { get; set; }

    /// The bar that is filled and the knob that is moved, if the template has them.
    public RectTransform? Filled { get; set; }
    public RectTransform? Knob { get; set; }

    public Signal<float> Changed { get; } = new();
}

public sealed class TextInput : Control
{
    public string Value { get; set; } = "";
    public bool Password { get; set; }
    public bool ReadOnly { get; set; }
    public bool Lines { get; set; }
    public int MaxLength { get; set; }

    /// Where the text and the hint for an empty field are shown.
    public Text? Label { get; set; }
    public Text? Hint { get; set; }

    public bool Focused { get; private set; }

    /// After each edit; the handler may replace the text. Then when editing ends, and when Enter was pressed.
    public Signal<string> Changed { get; } = new();
    public Signal<string> Ended { get; } = new();
    public Signal<string> Submitted { get; } = new();

    public void Focus() { }
    public void Blur() { }
}

/// A view on content that is larger than itself. The content hangs at the top left: scrolled right x is below 0, scrolled down y above 0.
public sealed class ScrollView : Component
{
    public RectTransform Content { get; set; }
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;
    public Signal<Vector2> Scrolled { get; } = new();
}

/// Called on a cell's components each time the list gives it an item.
public interface IListCell
{
    void ScrollCellIndex(int index);
}

/// A scroll view's content that makes cells only for the items in sight and uses them again.
public sealed class ScrollList : Component
{
    /// The hidden original of all cells.
    public SceneObject Template { get; set; }
    public int Columns { get; set; } = 1;
    public Vector2 Spacing { get; set; }

    /// Whatever the cells want to know; they find it through this list, the nearest one above them.
    [NotCopied] public object? Data { get; set; }

    [NotCopied] public int Total { get; private set; }

    /// Shows so many items from the first on.
    public void Refill(int total, object? data = null) { Total = total; Data = data; }

    /// Binds the cells in sight again without moving.
    public void Refresh() { }

    public void Clear() => Refill(0);

    /// The cells in sight, in order.
    public IReadOnlyList<SceneObject> Cells => [];
}

/// How much room an element wants from the group it stands in. Negative: what its content says.
public sealed class LayoutElement : Component
{
    public float Width { get; set; } = -1;
    public float Height { get; set; } = -1;

    /// Its share of the room that is left over.
    public float Grow { get; set; }

    /// Takes no part in the group.
    public bool Ignored { get; set; }
}

public enum GroupWay { Row, Column, Grid }

/// Places its active children one after another.
public sealed class LayoutGroup : Component
{
    public GroupWay Way { get; set; }

    /// Left, bottom, right, top.
    public Vector4 Padding { get; set; }
    public Vector2 Spacing { get; set; }
    public Align Align { get; set; }

    /// For a grid: the size of its cells, and how many stand in a row (0: as many as fit).
    public Vector2 Cell { get; set; }
    public int Columns { get; set; }

    /// Makes the children as high as a row, or as wide as a column.
    public bool Stretch { get; set; }
}

/// Gives its object the size that its text, picture or group wants.
public sealed class FitContent : Component
{
    public bool Width { get; set; }
    public bool Height { get; set; } = true;
}
