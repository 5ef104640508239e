namespace Morvex;

/// <summary>The faction's forces against the enemy's, as two bars that share one width. Gains are animated enemy by enemy, with blows.</summary>
public sealed class RaidForceBars : Component
{
    const int Width = 450;

    /// <summary>How long the animation takes for each enemy, in seconds.</summary>
    const float Step = 1 / 50f;

    const int StepsPerBlow = 18;

    public LayoutElement LegionBar,
        EvilBar;
    public Text EvilForce,
        EvilTotal;
    public RawImage Sparks;

    /// <summary>Values that are still to be shown, oldest first.</summary>
    readonly Queue<int> ForceData = [];

    int LegionforceVal_org,
        LegionforceVal_new,
        enemies,
        steps;
    bool waitshowbattleeffect;
    float owed;

    /// <summary>Called for each blow.</summary>
    [NotCopied]
    public Action? Struck { get; set; }

    bool UpdatingForceData => LegionforceVal_org < LegionforceVal_new;

    public void Begin(EvilWarInfo war)
    {
        ForceData.Clear();
        LegionforceVal_org = war.SupportedForces;
        LegionforceVal_new = war.SupportedForces;
        enemies = war.RealEnemyForces;
        waitshowbattleeffect = false;
        Sparks.Texture = evilwareffects.Instance?.getBattleImg;
        Draw();
    }

    public void MoveTo(int force)
    {
        if (force != ForceData.LastOrDefault(LegionforceVal_new))
            ForceData.Enqueue(force);
    }

    /// <summary>While `hold` is true, the running animation continues, but the next ones wait.</summary>
    public void DelayForceUpdate(bool hold) => waitshowbattleeffect = hold;

    protected override void OnUpdate(float seconds)
    {
        if (!UpdatingForceData)
        {
            (LegionforceVal_org, owed, steps) = (LegionforceVal_new, 0, 0);
            if (!waitshowbattleeffect && ForceData.TryDequeue(out int next))
                LegionforceVal_new = next;
            return;
        }
        for (owed += seconds; owed >= Step && UpdatingForceData; owed -= Step)
        {
            LegionforceVal_org++;
            if (steps++ % StepsPerBlow == 0)
                Struck?.Invoke();
        }
        Draw();
    }

    void Draw()
    {
        int EvilForceVal = Math.Max(0, enemies - LegionforceVal_org),
            all = Math.Max(1, LegionforceVal_org + EvilForceVal);
        (LegionBar.Width, EvilBar.Width) = (LegionforceVal_org * Width / all, EvilForceVal * Width / all);
        (LegionBar.Object.Active, EvilBar.Object.Active) = (LegionBar.Width > 0, EvilBar.Width > 0);
        (EvilForce.Value, EvilTotal.Value) = ($"{EvilForceVal:N0}", $"/{enemies:N0}");
    }
}
