namespace Morvex.Forge.Art;

/// Where teams stand when they leave and when they are back.
static class TeamStages
{
    [Recipes]
    static IEnumerable<ArtItem> Stages() =>
    [
        new("Assets/Sprites/QuestBackground/Road.png", ArtKind.Picture, [], Backdrop.Quests[0].Paint),
        new("Assets/Sprites/QuestBackground/Field.png", ArtKind.Picture, [], Backdrop.Quests[10].Paint),
        new("Assets/Sprites/QuestBackground/Camp.png", ArtKind.Picture, [], Backdrop.Quests[9].Paint),
    ];
}
