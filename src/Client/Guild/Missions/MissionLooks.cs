namespace Morvex;

/// <summary>Pictures that several of the mission's windows show.</summary>
public static class MissionLooks
{
    public static void ShowFace(Image image, int heroID, int avatarID) =>
        SystemUIHelper.UpdateSpriteAsync(image, new HeroInfo { DataID = heroID, AvatarID = avatarID }.GetListIcon(small: true));

    /// <summary>Shows the hero's power and, if it is too low for the mission, also the power required.</summary>
    public static void ShowPower(Text text, HeroInfo hero)
    {
        var (power, needed) = (Me.GetHeroPower(hero), Me.FirmMission?.Source?.HeroForceMinRequirement ?? 0);
        if (power < needed)
            CostText.Show(text, power, needed);
        else
            text.Value = $"{power:N0}";
    }
}

/// <summary>The ribbon of an outcome, with its name below. An expired mission has none.</summary>
public sealed class MissionResultTitle : Component
{
    public Image _imgResultTitle;
    public Text _txtResult;

    public void Show(FirmMissionResult result)
    {
        if (result == FirmMissionResult.Expired)
            return;
        (string picture, _txtResult.Value) = result switch
        {
            FirmMissionResult.NarrowVictory => ("win", Words("Firm_Mission_NarrowVictory")),
            FirmMissionResult.CompleteWin => ("complete", Words("Firm_Mission_CompleteWin")),
            _ => ("perfect", Words("Firm_Mission_PerfectWin")),
        };
        SystemUIHelper.UpdateSpriteAsync(_imgResultTitle, MultiStringHelper.getPath($"firm/title_firmmission_result_{picture}"));
    }
}

/// <summary>A hero's figure in a window, standing on the pivot of its node. Loaded again only if the hero or the skin changes.</summary>
public sealed class MissionHeroModel : Component
{
    const float Scale = 120;

    int orgHeroId = -1,
        orgAvatarID = -1;

    public NPCModelNode Node => Object.Get<NPCModelNode>()!;

    /// <summary>Shows the hero, who fights while the mission is under way.</summary>
    public void ShowOnMission(int heroID, int avatarID) => Show(heroID, avatarID, "skill", Me.MissionState == FirmMissionState.InProgress);

    public void Show(int heroID, int avatarID, string flag, bool raised)
    {
        if ((heroID, avatarID) == (orgHeroId, orgAvatarID) && Node.effectGO != null)
        {
            Animate();
            return;
        }
        (orgHeroId, orgAvatarID) = (heroID, avatarID);
        if (
            ConfigCache.HeroSourceArray.GetBySourceID(heroID) is { } row
            && (row.GetAvatar(avatarID) ?? row.Avatars.FirstOrDefault()) is { } skin
        )
            Node.ShowFigure(skin.Prefab, Scale, _ => Animate());

        void Animate() => Node.Animator?.SetBool(flag, raised);
    }
}
