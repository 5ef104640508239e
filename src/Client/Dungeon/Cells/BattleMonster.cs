using static Morvex.DungeonUi;

namespace Morvex;

/// <summary>A monster with its power and the team's odds. It pops up, jumps when poked, strikes, and falls over.</summary>
public sealed class BattleMonster : Component
{
    const float Askance = 200,
        Lunge = 50,
        WindUp = 0.3f;

    public NPCModelNode modelnode;

    /// <summary>The part that moves: it holds the monster's model and stands on the ground.</summary>
    public RectTransform Body;
    public SceneObject winnergroup,
        Blow;
    public Text MonsterName,
        enemypowervalue;

    /// <summary>Shows the team's health, because the pop-up covers its bar.</summary>
    public SceneObject TeamGroup;
    public Text TeamHp;

    /// <summary>The colour of a loss that the team would not survive.</summary>
    public Color Fatal;

    /// <summary>Shown instead of the odds while the team is on another cell.</summary>
    public Text Rumour;

    /// <summary>Chances and health costs of a narrow, a complete and a rolling victory.</summary>
    public Text winnerratio_1,
        winnerratio_2,
        winnerratio_3,
        winnerratio_1hp,
        winnerratio_2hp,
        winnerratio_3hp;

    BattleMonsterSource? monstersrc;
    Animator? figure;
    Sequence? acting;

    public void InitView(SecretBattleData monster, int? playerteamatk)
    {
        CleanMode();
        monstersrc = Table.GetMonster(monster.enemy_id);
        (MonsterName.Value, enemypowervalue.Value) = (
            monstersrc == null ? "" : MultiStringHelper.BattleMonsterName(monstersrc),
            $"{monster.enemy_power:N0}"
        );
        if (monstersrc != null)
            modelnode.Stand(monstersrc.modelpath, 75, shown: PopUp);
        Rumour.Value = monstersrc == null || playerteamatk != null ? "" : MultiStringHelper.BattleMonsterDesc(monstersrc);
        ShowOdds(playerteamatk is { } attack ? Table.GetWinRate(attack, monster.enemy_power)?.Chances() : null, monster.enemy_power);
    }

    void ShowOdds(int[]? chances, int power)
    {
        winnergroup.Active = TeamGroup.Active = chances != null;
        TeamHp.Value = $"{Record.TeamHp:N0}";
        if (chances is not [var narrow, var complete, var rolling])
            return;
        Show(Victory.Narrow, narrow, winnerratio_1, winnerratio_1hp);
        Show(Victory.Complete, complete, winnerratio_2, winnerratio_2hp);
        Show(Victory.Rolling, rolling, winnerratio_3, winnerratio_3hp);

        void Show(Victory how, int percent, Text chance, Text cost)
        {
            int loss = DungeonRules.HpLoss(how, power);
            (chance.Value, cost.Value, cost.Color) = ($"{percent:0.00}%", $"-{loss:N0}", loss >= Record.TeamHp ? Fatal : TeamHp.Color);
        }
    }

    public void CleanMode()
    {
        modelnode.Cleaner();
        Rest();
        Blow.Active = false;
    }

    public void ClickShowDesc()
    {
        if (monstersrc == null)
            return;
        Rest();
        Body.SlideYTo(30, 0.14f).Loop(2, LoopWay.YoYo);
        figure.Live()?.SetTrigger("hurt");
        PanelSecretGameEnvinfo.Instance?.ShowMonsterDesc(monstersrc);
    }

    // ---- acting

    void Rest()
    {
        acting?.Kill();
        Body.KillTweens();
        (Body.AnchoredPosition, Body.LocalScale, Body.LocalAngles) = (default, Vector3.One, default);
    }

    void PopUp(SceneObject model)
    {
        figure = model.Get<Animator>();
        model.Transform.LocalAngles = new(0, Askance, 0);
        Body.LocalScale = new(1.2f, 0.3f, 1);
        Body.ScaleTo(1, 0.35f).Ease(Ease.OutBack);
    }

    /// <summary>Lunges at the team, and lands the blow at the end.</summary>
    Sequence Strike()
    {
        Rest();
        (winnergroup.Active, Blow.Active) = (false, false);
        figure.Live()?.SetTrigger("skill");
        return acting = new Sequence()
            .Wait(WindUp)
            .Append(Body.SlideXTo(Lunge, 0.12f).Ease(Ease.InQuad))
            .Call(() =>
            {
                AudioManager.TryPlaySFX(BlowSound);
                Blow.Active = true;
            });
    }

    /// <summary>Strikes one last time, then falls over.</summary>
    public void Fall()
    {
        TeamGroup.Active = false;
        var strike = Strike();
        var (lies, place) = Lying();
        strike.Append(Body.SlideTo(place, 0.3f)).Join(Body.TurnTo(new(0, 0, 84), 0.3f)).Join(Body.ScaleTo(lies, 0.3f));
    }

    /// <summary>Scale and position of the fallen monster, chosen so that it fits into the frame.</summary>
    (float Scale, Vector2 Place) Lying()
    {
        const float Usual = 0.8f,
            Length = 270,
            Breadth = 230,
            Left = 136,
            Below = 22;
        if (modelnode.Object.GetAllBelow<BoxCollider>().FirstOrDefault() is not { Size.Y: > 0 } body)
            return (Usual, new(76, 44));
        float tall = body.WorldBox.Size.Y,
            wide = body.Size.X / body.Size.Y * tall,
            scale = Math.Min(Usual, Math.Min(Length / tall, Breadth / wide));
        return (scale, new(Math.Max(76, tall * scale - Left), Math.Max(44, wide * scale / 2 - Below)));
    }

    /// <summary>Strikes down the team, then steps back to its place.</summary>
    public void KnockOut()
    {
        Strike()
            .Call(() =>
            {
                (TeamHp.Value, Rumour.Value) = ("0", Words("Dungeon_KnockedOut"));
                SystemUIHelper.ScaleMe(TeamGroup);
            })
            .Append(Body.SlideXTo(0, 0.4f).Ease(Ease.OutCubic));
    }
}
