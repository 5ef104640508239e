/*
 * Gives the rest of the program one method for each type of equipment, all with the same Sculpture
 * and Tier parameters, so they can be passed around as the same kind of action. Apart from Wand, a
 * method just looks up its builder in the All list of the matching class and runs it on the given
 * sculpture. The lists hold the shapes, and the tier brings the paints.
 */
namespace Morvex.Forge.Art;

/// <summary>Builds the piece of equipment of each type and tier, wherever it appears: in a hand, on a rack, over a door.</summary>
static class Equipment
{
    /// <summary>
    /// Levels count from 1 and lists from 0, so level 1 takes ButterKnife and level 8 MilkTooth.
    /// Level 0 or 9 throws.
    /// </summary>
    public static void Dagger(Sculpture m, Tier t) => Daggers.All[t.Level - 1](m, t);
    public static void Sword(Sculpture m, Tier t) => Swords.All[t.Level - 1](m, t);
    public static void Axe(Sculpture m, Tier t) => Axes.All[t.Level - 1](m, t);
    public static void Spear(Sculpture m, Tier t) => Spears.All[t.Level - 1](m, t);
    public static void Hammer(Sculpture m, Tier t) => Maces.All[t.Level - 1](m, t);
    public static void Staff(Sculpture m, Tier t) => Staves.All[t.Level - 1](m, t);
    /// <summary>
    /// Draws the arrow too; Bows.Stave gives the bow alone.
    /// </summary>
    public static void Bow(Sculpture m, Tier t) => Bows.All[t.Level - 1](m, t);
    public static void Armour(Sculpture m, Tier t) => Armors.All[t.Level - 1](m, t);
    public static void Tunic(Sculpture m, Tier t) => Vests.All[t.Level - 1](m, t);
    public static void Robe(Sculpture m, Tier t) => Clothes.All[t.Level - 1](m, t);
    public static void Shield(Sculpture m, Tier t) => Shields.All[t.Level - 1](m, t);
    public static void Helmet(Sculpture m, Tier t) => Helmets.All[t.Level - 1](m, t);
    public static void Hat(Sculpture m, Tier t) => Hats.All[t.Level - 1](m, t);
    public static void Gauntlet(Sculpture m, Tier t) => Gauntlets.All[t.Level - 1](m, t);
    /// <summary>
    /// Inside this class, plain Boots means this method, so the class needs the Art prefix.
    /// </summary>
    public static void Boots(Sculpture m, Tier t) => Art.Boots.All[t.Level - 1](m, t);
    public static void Tome(Sculpture m, Tier t) => Books.All[t.Level - 1](m, t);
    public static void Potion(Sculpture m, Tier t) => Potions.All[t.Level - 1](m, t);
    public static void Scroll(Sculpture m, Tier t) => Spells.All[t.Level - 1](m, t);
    public static void Ring(Sculpture m, Tier t) => Rings.All[t.Level - 1](m, t);
    public static void Amulet(Sculpture m, Tier t) => Pendants.All[t.Level - 1](m, t);
    public static void Lute(Sculpture m, Tier t) => Music.All[t.Level - 1](m, t);

    /// <summary>A magic wand, which is not for sale.</summary>
    public static void Wand(Sculpture m, Tier t) => m.Look(-15, 0, -38)
        .Rod(t.Grip, .05, .85, .04).At(0, -.5).Rod(t.Trim, .07, .2, .055).At(0, -.55).Rod(t.Trim, .075, .06).At(0, .3)
        .Starfish(t.Metal, .36, .22).At(0, .58)
        .Tube(t.Cloth, .03, [.04, .28, .04, .2, .18, .06, .14, .02, .05, .3, -.1, .04], .015).Jewel(t, .09, 0, .58, .09);
}
