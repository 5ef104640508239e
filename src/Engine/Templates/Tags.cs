/*
 * Maps an element name to the components that its object gets and, for some names, to a function
 * that rewrites the element's XML. Such a function changes the element it is given and returns
 * that same element; the children it adds use names that are themselves in the table, such as Row,
 * Text or Image. Defaults set through With give way to what the template wrote, while attributes
 * meant for a generated child are taken off the parent by Move. An element should be expanded only
 * once, as a second run of Slider, Input, Scroll or List would generate their children again.
 */
using System.Xml.Linq;

namespace Morvex.Engine;

/// <summary>The elements that templates can use. Each creates an object with certain components; some expand into several objects.</summary>
static class Tags
{
    /// <summary>
    /// Expand is null where the element is used as written, as for Group, Touch and Object.
    /// Components leaves out the transform, which a plan's node keeps at index 0.
    /// </summary>
    public sealed record Tag(bool Flat, Type[] Components, Func<XElement, XElement>? Expand = null);

    static readonly Dictionary<string, Tag> all = new()
    {
        ["Group"] = new(true, []),
        ["Box"] = new(true, [typeof(Image)], Box),
        ["Image"] = new(true, [typeof(Image)], Untouched),
        ["Raw"] = new(true, [typeof(RawImage)], Untouched),
        ["Text"] = new(true, [typeof(Text)], e => With(Untouched(e), "wrap", "false")),
        ["Touch"] = new(true, [typeof(TouchArea)]),
        ["Row"] = new(true, [typeof(LayoutGroup)], e => With(e, "way", "Row")),
        ["Column"] = new(true, [typeof(LayoutGroup)], e => With(e, "way", "Column")),
        ["Grid"] = new(true, [typeof(LayoutGroup)], e => With(e, "way", "Grid")),
        ["Button"] = new(true, [typeof(Image), typeof(Button)], Labelled),
        ["Toggle"] = new(true, [typeof(Image), typeof(Toggle)], Labelled),
        ["Slider"] = new(true, [typeof(Image), typeof(Slider)], Slider),
        ["Input"] = new(true, [typeof(Image), typeof(TextInput)], Input),
        ["Scroll"] = new(true, [typeof(TouchArea), typeof(Clipping), typeof(ScrollView)], Scroll),
        ["List"] = new(true, [typeof(TouchArea), typeof(Clipping), typeof(ScrollView), typeof(ScrollList)], List),
        ["Object"] = new(false, []),
    };

    /// <summary>
    /// Matches case, so `button` finds nothing although `Button` does. Callers must handle null for
    /// an unknown name.
    /// </summary>
    public static Tag? Find(string name) => all.GetValueOrDefault(name);

    /// <summary>
    /// Sets a default: an attribute that is already present stays, even if it is empty.
    /// `wrap="true"` on a Text therefore survives the table's "false".
    /// </summary>
    static XElement With(XElement element, string attribute, string value)
    {
        if (element.Attribute(attribute) == null)
            element.SetAttributeValue(attribute, value);
        return element;
    }

    /// <summary>Lets clicks pass through the element, unless the template says otherwise: most pictures and texts only lie on top of what is clicked.</summary>
    static XElement Untouched(XElement element) => With(element, "touchable", "false");

    /// <summary>Moves attributes from one element to another, under new names.</summary>
    static XElement Move(XElement from, XElement to, params ReadOnlySpan<(string Old, string New)> names)
    {
        foreach (var (old, renamed) in names)
            if (from.Attribute(old) is { } found)
            {
                // Overwrites an attribute of that name on the target. Names that the source lacks
                // are skipped, so callers can list alternatives such as `text` and `key` together.
                to.SetAttributeValue(renamed, found.Value);
                // Without this the parent would keep an attribute that now belongs to its child,
                // such as the `titleId` that becomes the ribbon text's `id`.
                found.Remove();
            }
        return to;
    }

    /// <summary>Turns a box's title into a ribbon on its upper edge.</summary>
    static XElement Box(XElement box)
    {
        // Only these two attributes ask for a ribbon. A `titleId` alone creates none and stays on
        // the box.
        if (box.Attribute("title") == null && box.Attribute("titleKey") == null)
            return box;
        var ribbon = new XElement(
            "Row",
            new XAttribute("style", "panel.title"),
            new XAttribute("is", "Image FitContent"),
            new XAttribute("anchor", "top"),
            new XAttribute("at", "0 24"),
            new XAttribute("pivot", "0.5 1"),
            new XAttribute("align", "Centre"),
            new XAttribute("fitWidth", "true"),
            new XAttribute("fitHeight", "false"),
            new XAttribute("minWidth", "240"),
            new XAttribute("size", "240 52"),
            new XAttribute("apart", "true")
        );
        // `<Box title="Shop" titleId="Head">` gives the ribbon a Text with value="Shop" and
        // id="Head", and leaves neither attribute on the box.
        ribbon.Add(
            Move(
                box,
                new XElement("Text", new XAttribute("style", "text.title")),
                ("title", "value"),
                ("titleKey", "key"),
                ("titleId", "id")
            )
        );
        box.Add(ribbon);
        return box;
    }

    /// <summary>Turns `text` or `key` and `icon` into a centred label, icon first.</summary>
    static XElement Labelled(XElement control)
    {
        // `label` counts as words although it only gives the text its id: a control can thus have
        // a Text without any content in the template.
        bool words = control.Attribute("text") != null || control.Attribute("key") != null || control.Attribute("label") != null,
            icon = control.Attribute("icon") != null;
        if (!words && !icon)
            return control;
        // The row, icon and text take padding, icon size and text style from this name. The
        // fallback is used only for them; the control's own `style` attribute isn't set here.
        string style = control.Attribute("style")?.Value ?? "button";
        var row = new XElement(
            "Row",
            new XAttribute("name", "label"),
            new XAttribute("anchor", "fill"),
            new XAttribute("inside", style),
            new XAttribute("align", "Centre"),
            new XAttribute("spacing", "6")
        );
        if (icon)
            row.Add(Move(control, new XElement("Image", new XAttribute("iconOf", style)), ("icon", "sprite"), ("iconId", "id")));
        if (words)
            row.Add(
                Move(control, new XElement("Text", new XAttribute("textOf", style)), ("text", "value"), ("key", "key"), ("label", "id"))
            );
        // The label goes before the children that the template wrote, and objects are created in
        // that order.
        control.AddFirst(row);
        return control;
    }

    /// <summary>
    /// Adds the two images after any children from the template, the filled part before the knob.
    /// The knob states `touchable` itself, because the default for an Image is "false" and With
    /// doesn't replace a value that is present.
    /// </summary>
    static XElement Slider(XElement slider)
    {
        if (slider.Attribute("style") == null)
            slider.SetAttributeValue("style", "slider");
        slider.Add(
            new XElement(
                "Image",
                new XAttribute("id", "Filled"),
                new XAttribute("style", "slider.filled"),
                new XAttribute("anchor", "left stretch")
            ),
            new XElement(
                "Image",
                new XAttribute("id", "Knob"),
                new XAttribute("touchable", "true"),
                new XAttribute("style", "slider.knob"),
                new XAttribute("anchor", "left"),
                new XAttribute("pivot", "0.5 0.5"),
                new XAttribute("size", "28 28")
            )
        );
        return slider;
    }

    /// <summary>
    /// Creates both texts in every case: without `hint` or `hintKey`, Move finds nothing and the
    /// Hint text simply has no value. Both take padding and text style from the input's style, so
    /// that they lie in the same place.
    /// </summary>
    static XElement Input(XElement input)
    {
        if (input.Attribute("style") == null)
            input.SetAttributeValue("style", "input");
        // Relies on the default set just above; without it the attribute could be null here.
        string style = input.Attribute("style")!.Value;
        var hint = Move(
            input,
            new XElement(
                "Text",
                new XAttribute("id", "Hint"),
                new XAttribute("is", "Opacity"),
                new XAttribute("anchor", "fill"),
                new XAttribute("inside", style),
                new XAttribute("textOf", style),
                new XAttribute("alpha", "0.5"),
                new XAttribute("align", "Left")
            ),
            ("hint", "value"),
            ("hintKey", "key")
        );
        input.Add(
            hint,
            new XElement(
                "Text",
                new XAttribute("id", "Label"),
                new XAttribute("anchor", "fill"),
                new XAttribute("inside", style),
                new XAttribute("textOf", style),
                new XAttribute("align", "Left"),
                new XAttribute("rich", "false")
            )
        );
        return input;
    }

    /// <summary>Moves the child elements into a content object that grows with them.</summary>
    static XElement Scroll(XElement scroll)
    {
        // Only the exact text "true" makes it horizontal. The attribute stays on the scroll
        // element, while the content becomes a Row instead of a Column and also fits its width.
        bool across = scroll.Attribute("horizontal")?.Value == "true";
        var content = new XElement(
            across ? "Row" : "Column",
            new XAttribute("id", "Content"),
            new XAttribute("is", "FitContent"),
            new XAttribute("anchor", across ? "left stretch" : "top stretch"),
            new XAttribute("pivot", "0 1"),
            new XAttribute("fitWidth", across ? "true" : "false"),
            new XAttribute("fitHeight", "true"),
            new XAttribute("stretch", "true")
        );
        // Spacing and padding concern the laid out children, so they go to the content; `content`
        // gives that object its name.
        Move(scroll, content, ("spacing", "spacing"), ("padding", "padding"), ("content", "name"));
        // a grid must be as high as its cells, or its last rows couldn't be scrolled into view
        foreach (var grid in scroll.Elements("Grid"))
            if (grid.Attribute("size") == null && grid.Attribute("is")?.Value.Contains("FitContent") != true)
                grid.SetAttributeValue("is", $"{grid.Attribute("is")?.Value} FitContent".TrimStart());
        // Add copies elements that still have a parent, so the grids had to be changed before
        // this. The originals are then dropped by RemoveNodes, along with any text or comments
        // between them.
        content.Add(scroll.Elements());
        scroll.RemoveNodes();
        scroll.Add(content);
        return scroll;
    }

    /// <summary>Moves the list's only child into a content object and deactivates it, because all cells are cloned from it.</summary>
    static XElement List(XElement list)
    {
        var content = new XElement(
            "Group",
            new XAttribute("id", "Content"),
            new XAttribute("anchor", "top stretch"),
            new XAttribute("pivot", "0 1")
        );
        Move(list, content, ("content", "name"));
        foreach (var cell in list.Elements())
        {
            // Overwrites instead of using With: a cell written with active="true" still ends up
            // inactive. Both attributes must be set before Add, which puts a copy of the cell into
            // the content.
            cell.SetAttributeValue("active", "false");
            cell.SetAttributeValue("asTemplate", "true");
            content.Add(cell);
        }
        list.RemoveNodes();
        list.Add(content);
        return list;
    }
}
