namespace Morvex;

/// <summary>Introduces somebody who can be hired now. Several come one after another.</summary>
[RepeatOpen, News]
public sealed class UnlockNewNPC : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/UnlockNPC.prefab";

    public NPCModelNode ForModelImage;
    public SceneObject male,
        female,
        TitleHero,
        TitleWorker,
        CraftGroup;
    public Image HeroGroup,
        WorkerGroupBG;
    public Text HeroName,
        WorkerName,
        About;

    public static void Open(bool newhero, int id) =>
        UIManager.Instance?.OpenSecondaryModalWindow<UnlockNewNPC>(
            PrefabFile,
            root =>
            {
                AudioManager.TryPlaySFX(AudioManager.sound_new);
                root.Get<UnlockNewNPC>()!.init(newhero, id);
            },
            PriorityLevel: WindowInfo.PresentPriority
        );

    public static void Close() => UIManager.TryCloseWindow<UnlockNewNPC>();

    public void CloseMe() => Close();

    public void OnWindowClose() => ForModelImage.Cleaner();

    void init(bool hero, int id)
    {
        ForModelImage.Cleaner();
        (TitleHero.Active, TitleWorker.Active, CraftGroup.Active) = (hero, !hero, !hero);
        HeroGroup.Object.Active = hero;
        WorkerGroupBG.Object.Active = !hero;
        HeroName.Object.Active = hero;
        WorkerName.Object.Active = !hero;
        string figure = (
            hero ? Me.CurrentHeroAvatar(id)?.Prefab : ConfigCache.WorkerSourceArray.GetBySourceID(id)?.LevelInfo.FirstOrDefault()?.Prefab
        ) ?? "";
        SystemUIHelper.AddModelPath(ForModelImage.Object, figure, 210, new(0, -180, -128), ForModelImage.Hold);
        bool man = hero
            ? ConfigCache.HeroSourceArray.GetBySourceID(id)?.isMale == true
            : ConfigCache.WorkerSourceArray.GetBySourceID(id)?.isMale == true;
        (male.Active, female.Active) = (man, !man);
        About.Value = hero ? MultiStringHelper.GetHeroDescInfo(id) : Words("NewNPC_WorkerInfo");
        if (hero)
            ShowHero(id);
        else if (ConfigCache.WorkerSourceArray.GetBySourceID(id) is { } worker)
            ShowWorker(worker);
    }

    void ShowHero(int id)
    {
        HeroName.Value = $"{MultiStringHelper.HeroNickName(id, Me.CurrentHeroAvatar(id)?.id ?? 0)} {MultiStringHelper.HeroName(id)}";
        if (ConfigCache.HeroSourceArray.GetBySourceID(id) is { } row)
            SystemUIHelper.UpdateSpriteAsync(HeroGroup, $"Assets/Sprites/UI/NewWHWindow/{row.Profession_Group}.png");
    }

    void ShowWorker(WorkerSource worker)
    {
        WorkerName.Value = $"{Words(worker.Occupation)} {MultiStringHelper.WorkerName(worker.SourceID)}";
        SystemUIHelper.UpdateSpriteAsync(WorkerGroupBG, IconPath.WorkerLevelGroup(Aptitude(worker)));
        for (int i = 0; CraftGroup.Find($"GameObject{i + 1}") is { } cell; i++)
        {
            cell.Active = i < worker.Crafts.Length;
            if (!cell.Active)
                continue;
            SystemUIHelper.UpdateSpriteAsync(
                cell.GetBelow<Image>(inactiveToo: true)!,
                IconPath.getCraftTypeImagePath(worker.Crafts[i].Type)
            );
            cell.GetBelow<Text>(inactiveToo: true)?.Value = MultiStringHelper.GetCraftName(worker.Crafts[i].Type);
        }
    }

    /// <summary>Returns the worker's talent, from 1 (fewest craft points) to 3 (most).</summary>
    static int Aptitude(WorkerSource worker)
    {
        static int Points(WorkerSource row) => row.LevelInfo.Length > 1 ? row.LevelInfo[1].CraftPoints : 0;
        var all = ConfigCache.WorkerSourceArray.Select(Points).ToList();
        int least = all.Min(),
            most = all.Max(),
            own = Points(worker);
        return own == most ? 3
            : own == all.Find(points => points > least && points < most) ? 2
            : 1;
    }
}

/// <summary>Introduces the robot that makes things by itself.</summary>
[News]
public sealed class UnlockRobot : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/Machine/UnlockRobot.prefab";
    const float FirstWave = 0.4f,
        WavesEvery = 2.6f;

    public NPCModelNode ForModelImage;

    public static void Open() =>
        UIManager.Instance?.OpenSecondaryModalWindow<UnlockRobot>(PrefabFile, root => root.Get<UnlockRobot>()!.init());

    void init()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_complete);
        ForModelImage.Cleaner();
        SystemUIHelper.AddModelPath(ForModelImage.Object, RobotTrigger.Prefab(broken: true), 190, new(0, -130, -128), ForModelImage.Hold);
        Repeat(() => ForModelImage.Animator?.SetTrigger("hianim"), FirstWave, WavesEvery);
    }

    public void CloseMe() => UIManager.TryCloseWindow<UnlockRobot>();

    public void OnWindowClose()
    {
        StopRoutines();
        ForModelImage.Cleaner();
    }
}
