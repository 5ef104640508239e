using System.Numerics;
using Brevatis.Framework;

namespace Morvex.Engine;

/// How a control looks right now.
public enum Look { Normal, Hover, Down, Off }

/// One named look: a box, a text, or both. What an entry does not say comes from the shorter name: "button.danger" is a "button".
public sealed record Style(string Name)
{
    /// The text style of labels inside.
    public string Text { get; init; } = "";

    /// Room between the edge and the content: left, bottom, right, top.
    public Vector4 Pads { get; init; }

    public string Font { get; init; } = "body";
    public float Size { get; init; }
    public Color Color { get; init; } = Color.White;
    public float Outline { get; init; }
    public float Drop { get; init; }

    /// The picture behind it; none for plain texts.
    public Sprite? Sprite(Look look = Look.Normal) => null;
}

/// The looks of look.json, the one place where they change, and the sprites of the interface kit.
public sealed class Styles
{
    public static Styles Instance => Host.Get<Styles>();

    /// Takes the files of the built game: look.json, atlas.json and the decoded atlas.png.
    public void Load(IRenderer renderer, byte[] look, byte[] places, Picture atlas) { }

    public Style Find(string name) => new(name);

    /// A colour of the palette; a name that is not there gives white.
    public Color Color(string name) => Engine.Color.White;

    /// A picture of the interface kit, such as "icon.coin".
    public Sprite? Sprite(string name) => null;

    /// Gives the image, text or group on the object its looks. Labels inside a box take the box's text style, unless they have one of their own.
    public void Apply(SceneObject element, string style, Look look = Look.Normal) { }
}
