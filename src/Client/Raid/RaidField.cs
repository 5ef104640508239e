namespace Morvex;

/// <summary>Shows the two sides of a war: the faction's banner, and the enemy, who reels back at each hit.</summary>
public sealed class RaidField : Component
{
    const string HitSound = "Assets/Audios/effect/sound_raid_hit.wav";
    const float Flinch = 0.08f,
        Recover = 0.3f;

    public Image LegionFlag,
        EnemyIcon;
    public Text LegionName,
        EnemyName;
    public RawImage VsImage;
    public SceneObject LegionWin,
        LegionLose,
        EvilWin,
        EvilLose;

    int shownEnemy;

    public void Show(EvilWarInfo war)
    {
        VsImage.Texture = evilwareffects.Instance?.getVsImg;
        (LegionName.Value, EnemyName.Value) = (MultiStringHelper.LegionName(war.LegionID), MultiStringHelper.EnemyName(war.EvilID));
        SystemUIHelper.UpdateSpriteAsync(LegionFlag, IconPath.LegionFlag(war.LegionID));
        if (shownEnemy != war.EvilID)
            SystemUIHelper.UpdateSpriteAsync(EnemyIcon, war.EvilSource?.Icon ?? "");
        shownEnemy = war.EvilID;
        bool over = war.State == EvilWarState.Finished,
            won = war.AchieveBattleGoal;
        LegionWin.Active = EvilLose.Active = over && won;
        EvilWin.Active = LegionLose.Active = over && !won;
        SystemUIHelper.SetGray(EnemyIcon, over && won);
    }

    /// <summary>The enemy reels back and changes colour.</summary>
    public void Hit()
    {
        AudioManager.TryPlaySFX(HitSound);
        var body = EnemyIcon.Transform;
        EnemyIcon.Object.KillTweens();
        new Sequence()
            .Append(body.RotateTo(new(0, 0, -14), Flinch))
            .Join(body.ScaleTo(new Vector3(1.1f, 0.86f, 1), Flinch))
            .Join(EnemyIcon.ColorTo(SystemUIHelper.ColorSaleDis, Flinch))
            .Append(body.RotateTo(default, Recover).Ease(Ease.OutBack))
            .Join(body.ScaleTo(1, Recover).Ease(Ease.OutBack))
            .Join(EnemyIcon.ColorTo(Color.White, Recover))
            .On(EnemyIcon.Object);
    }
}
