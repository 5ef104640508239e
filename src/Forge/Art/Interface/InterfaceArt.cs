/*
 * Turns the colours and signs found under the content folder into the packed kit. Draw only
 * registers sprites; the recipe's lambda then packs them.
 */
namespace Morvex.Forge.Art;

/// <summary>The interface kit: all frames, controls and signs, in the colours of look.json.</summary>
static class InterfaceArt
{
    internal const string Look = "look.json", SignFile = "Icons/signs.svg";

    [Recipes]
    static IEnumerable<ArtItem> Items(string content) => [new("Assets/Interface/kit.zip", ArtKind.Text, Kit.Inputs, () => Draw(content).Pack())];

    internal static KitDrawings Draw(string content)
    {
        var color = Shades.Load(Path.Combine(content, Look));
        // Two pixels per unit: a button 60 wide with a bleed of 10 becomes 160 pixels.
        var kit = new KitDrawings(scale: 2, color["ink"]);
        new Frames(kit, color).AddAll();
        new Controls(kit, color).AddAll();
        var signs = new Signs(Path.Combine(content, SignFile), color);
        foreach (var name in signs.Names) kit.Add("icon." + name, 64, 64, brush => signs.Draw(brush, name), bleed: 4);
        return kit;
    }
}
