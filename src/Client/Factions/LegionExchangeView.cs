/*
 * Sells chests for a faction's badges and the player's keys, and plays their opening. Init shows
 * the prices, OpenChest checks and deducts both currencies and sends the request, and the notice
 * with the content then starts the animation of the chest that was asked for. LegionChest runs
 * that animation as a coroutine and keeps the content in a field until it has been shown, so that
 * leaving the page early does not hide it from the player.
 */
using System.Collections;

namespace Morvex;

/// <summary>Three chests, opened with a faction's badges and with keys.</summary>
public sealed class LegionExchangeView : Component
{
    public LegionChest[] Chests = [];
    public Image TypeTMP;

    readonly List<Image> tyImgList = [];
    readonly AwaitedAnswer content = new();
    /// <summary>
    /// The chest last paid for is remembered in asked, because the answer's handler takes only the
    /// content from the notice and no index.
    /// </summary>
    int legionID,
        asked;

    protected override void OnEnable() => ClientNotifier.Instance.Bind(this);

    protected override void OnDisable() => ClientNotifier.Instance.Unbind(this);

    public void Init(LegionInfo faction)
    {
        legionID = faction.LegionID;
        // Chests and prices are paired by position. OpenChest uses the same index for the price,
        // the request and the animation, so the two orders must agree.
        foreach (var (chest, price) in Chests.Zip(ConfigCache.LegionConfig.AceChests))
            chest.Show(price, legionID);
        SystemUIHelper.FillCells(faction.Source?.EquipmentTypeLists ?? [], tyImgList, TypeTMP, (icon, kind) =>
            SystemUIHelper.UpdateSpriteAsync(icon, IconPath.GetEquipTypeIcon((EquipmentType)kind))
        );
    }

    public void OpenChest(int index)
    {
        // One chest at a time: Opening stays set for the whole animation, about 6 × 0.11 + 2 × 0.9
        // = 2.46 seconds.
        if (Array.Exists(Chests, chest => chest.Opening))
            return;
        var (price, relation) = (ConfigCache.LegionConfig.AceChests[index], Me.GetLegionRelationInfo(legionID));
        // Having no relation with the faction counts as having too few badges. Badges are checked
        // before keys, so a player short of both is not offered keys to buy.
        if (relation == null || relation.BadgeCount < price.BadgeCost)
            WindowWarning.Open(Words("NotEnoughBadgeKeyWarning"), "", true);
        else if (Me.DetailData.KeyCount < price.KeyCost)
            SystemUIHelper.CreateWarning(Words("NotEnoughKeyWarningBuy"), "", false, null, () =>
                SystemUIHelper.CreateBuyPanel(GlobalVar.SinglePrice_Key)
            );
        else if (content.Begin())
        {
            asked = index;
            // Both prices come off the local figures before the answer arrives, but only once
            // Begin has agreed, so a click that it turns down costs nothing.
            relation.BadgeCount -= price.BadgeCost;
            Me.KeyCountChange(-price.KeyCost);
            Netware.Instance.RequestAceChest(legionID, index);
        }
    }

    [Observer(GameLogType.AceChestRwardComing)]
    public void AceChestRwardComing(GameEvent e)
    {
        content.End();
        Chests[asked].Open(e.Get<GamerCommand>(0)!);
    }
}

/// <summary>A chest with its price. It rattles, springs open and shows what was in it.</summary>
public sealed class LegionChest : Component
{
    const string Sound = "Assets/Audios/effect/sound_chest.wav";
    const float Rattle = 0.11f,
        Admire = 0.9f;

    public Text Cost,
        CostKey;
    public Image Badge;
    public SceneObject Body,
        Closed,
        Opened;

    /// <summary>The chest's content, or null once the player has seen it.</summary>
    GamerCommand? unseen;

    public bool Opening { get; private set; }

    /// <summary>
    /// Resets the pose and clears Opening, which an animation cut short would leave set, blocking
    /// all the chests in OpenChest.
    /// </summary>
    protected override void OnEnable() => Shut();

    /// <summary>If the player leaves while the chest still rattles, its content is shown after the page has closed.</summary>
    protected override void OnDisable()
    {
        if (unseen != null)
            Ticks.Instance.Add(SystemClock.UtcNow, ShowContent);
    }

    void ShowContent()
    {
        // Both Spring and the tick queued by OnDisable may call this, so the field is cleared
        // afterwards and the content opens only once. If no player is loaded by then, it is
        // dropped.
        if (unseen != null && Gamer.Maybe != null)
            GetItem.Open(unseen, null);
        unseen = null;
    }

    public void Show(AceChestData price, int faction)
    {
        (Cost.Value, CostKey.Value) = ($"{price.BadgeCost:N0}", $"{price.KeyCost:N0}");
        SystemUIHelper.UpdateSpriteAsync(Badge, IconPath.LegionBadgePath(faction));
    }

    public void Open(GamerCommand content) => Run(Spring(content));

    IEnumerator Spring(GamerCommand content)
    {
        (Opening, unseen) = (true, content);
        AudioManager.TryPlaySFX(Sound);
        Body.Transform.ScaleTo(new Vector3(1.1f, 0.86f, 1), 6 * Rattle);
        // The swings alternate and grow: -1.5, 3, -4.5, 6, -7.5 and 9 degrees, while the squash
        // above lasts for all six.
        for (int shake = 1; shake <= 6; shake++)
            yield return Body.Transform.RotateTo(new(0, 0, shake % 2 == 0 ? shake * 1.5f : shake * -1.5f), Rattle);
        (Closed.Active, Opened.Active, Body.Transform.LocalAngles) = (false, true, default);
        Body.Transform.ScaleTo(1.12f, 0.3f).Ease(Ease.OutBack);
        yield return Wait.Seconds(Admire);
        ShowContent();
        yield return Wait.Seconds(Admire);
        Shut();
    }

    void Shut()
    {
        // Running tweens must end first, or they would go on changing the scale and angle set
        // below.
        Body.KillTweens();
        (Body.Transform.LocalScale, Body.Transform.LocalAngles) = (Vector3.One, default);
        (Opening, Closed.Active, Opened.Active) = (false, true, false);
    }
}
