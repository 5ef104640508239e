namespace Morvex;

/// <summary>Another player as windows show him: by his public profile, or by his number when there is none.</summary>
public readonly record struct Acquaintance(int ID, OtherGamerInfo? Profile)
{
    public string Name => Profile?.Name ?? $"ID:{ID}";

    /// <summary>Counts from 0. For the player it is their real level, because their own profile may be out of date.</summary>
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

/// <summary>Asks for profiles on behalf of a cell. The cell may be gone by the time of the answer, or show somebody else: then the answer is dropped.</summary>
public sealed class ProfileWait
{
    int turn;

    /// <summary>The texts stay blank until the answer is there.</summary>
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
