namespace Morvex;

/// <summary>Another player, shown with their public profile or, while that is unknown, only with their ID.</summary>
public readonly record struct Acquaintance(int ID, OtherGamerInfo? Profile)
{
    public string Name => Profile?.Name ?? $"ID:{ID}";

    /// <summary>Level, counted from 0. For the player's own ID it is the current one, because their public profile may be out of date.</summary>
    public int Level =>
        ID == Me.UserID ? Me.Level
        : Profile == null ? 0
        : GamerLevelHelper.ExpToLevel(Profile.Exp);

    public string LevelText => MultiStringHelper.Format("XLevelX", Level + 1);

    public void ShowPortrait(AvatarIcon icon) =>
        icon.UpdateShow(
            Profile?.AvatarIconBorder ?? Default(AvatarIconType.Border),
            Profile?.AvatarIconCenter ?? Default(AvatarIconType.Center)
        );

    static int Default(AvatarIconType type) =>
        Array.Find(ConfigCache.AvatarIconSourceArray, row => row.IsDefault && row.Type == type)?.SourceID ?? 0;

    /// <summary>Calls `answer` with the profile, at once if it is known already.</summary>
    public static void Ask(int id, Action<Acquaintance> answer)
    {
        if (OtherGamerInfoMgr.Instance is { } profiles)
            profiles.Get(id, profile => answer(new(id, profile)));
        else
            answer(new(id, null));
    }
}

/// <summary>Requests profiles for a cell. An answer is dropped if the cell is gone by then or shows another player.</summary>
public sealed class ProfileWait
{
    int turn;

    /// <summary>Shows name and level when the profile arrives. Until then, the texts are blank.</summary>
    public void Ask(int id, Text name, Text level, Action<Acquaintance>? then = null)
    {
        int asked = ++turn;
        name.Value = level.Value = "";
        Acquaintance.Ask(id, other =>
        {
            if (name.Gone || asked != turn)
                return;
            (name.Value, level.Value) = (other.Name, other.LevelText);
            then?.Invoke(other);
        });
    }

    public void Cancel() => turn++;
}
