namespace Morvex.Forge.Art;

/// The interface kit: all frames, controls and signs on one page, in the colours of look.json.
static class InterfaceArt
{
    const string Version = "interface 4";
    internal const string Look = "look.json", SignFile = "Icons/signs.svg";

    public static IEnumerable<ArtItem> Items(string content)
    {
        string[] inputs = [Version, Look, SignFile];
        return
        [
            new("Assets/Interface/atlas.png", ArtKind.Picture, inputs, () => Draw(content).Picture()),
            new("Assets/Interface/atlas.json", ArtKind.Text, inputs, () => Draw(content).Places()),
        ];
    }

    internal static Atlas Draw(string content)
    {
        var color = Shades.Load(Path.Combine(content, Look));
        var atlas = new Atlas(scale: 2, color["ink"]);
        new Frames(atlas, color).AddAll();
        new Controls(atlas, color).AddAll();
        var signs = new Signs(Path.Combine(content, SignFile), color);
        foreach (var name in signs.Names) atlas.Add("icon." + name, 64, 64, brush => signs.Draw(brush, name), bleed: 4);
        return atlas;
    }
}
