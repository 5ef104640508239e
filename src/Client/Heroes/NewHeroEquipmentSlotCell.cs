namespace Morvex;

/// <summary>A piece of equipment for one hero's slot: how much they like it, its power and the chance that it breaks.</summary>
public abstract class GearCell : Component
{
    public EquipmentTile Tile;

    /// <summary>Marks for liked, common and disliked equipment, in this order.</summary>
    public List<SceneObject> LikeIt = [];
    public Text PowerValue,
        BreakValue;
    public Image PowerIcon;

    public EquipmentHobbyType SlotHobby { get; private set; } = EquipmentHobbyType.Unlike;
    public int SlotPower { get; private set; }
    public double SlotBreak { get; private set; }

    protected void Show(HeroInfo hero, int slot, EquipmentInfo? piece, bool unbreakable = false)
    {
        SlotHobby = piece?.Source is { } row ? GameCalculator.GetEquipmentHobby(hero.Source!, slot, row) : EquipmentHobbyType.Unlike;
        SlotPower = piece?.MyPower ?? 0;
        if (piece == null)
            return;
        Tile.Show(piece.Key);
        for (int i = 0; i < LikeIt.Count; i++)
            LikeIt[i].Active = i == (int)SlotHobby;
        EquipmentLook.Power(piece.DataID, piece.eQuality, PowerValue, PowerIcon);
        SlotBreak = unbreakable ? 0 : TeamRules.BreakChance(hero, slot, piece);
        BreakValue.Value = $"{SlotBreak * 100:F2}%";
    }
}

/// <summary>One of a hero's equipment slots: the worn piece, or the types that they like. A press opens the choice, a long press takes the piece off.</summary>
public sealed class NewHeroEquipmentSlotCell : GearCell
{
    const int TypesShown = 4;

    public SceneObject BetterFlag,
        EmptyGroup,
        ExistGroup;
    public LikingMark TmpLiking;
    public Text SlotName;
    public TeachGuideUnit Marker;

    readonly List<LikingMark> likings = [];
    HeroInfo? _heroinfo;
    int _slot;

    protected override void OnCreate() => Object.GetBelow<LongPress>()?.AddEvent(PressBtn, ReleaseBtn);

    protected override void OnEnable()
    {
        ClientNotifier.Instance.Bind(this);
        Gamer.DelegateOnBufferChanged.Add(NoBrokenBufferChange);
        UpdateEquipment();
    }

    protected override void OnDisable()
    {
        ClientNotifier.Instance.Unbind(this);
        Gamer.DelegateOnBufferChanged.Remove(NoBrokenBufferChange);
    }

    public void UpdateData(int slotindex, HeroInfo hero)
    {
        (_slot, _heroinfo, Marker.SubID) = (slotindex, hero, slotindex + 1);
        SlotName.Value = Name(slotindex);
        SystemUIHelper.FillCells((hero.Source?.GetSlotHobbyData(slotindex) ?? []).Take(TypesShown), likings, TmpLiking, (mark, liking) =>
            mark.Show(liking)
        );
        UpdateEquipment();
    }

    public static string Name(int slot) => Words($"HeroSlot_{slot}");

    public void UpdateEquipment()
    {
        if (_heroinfo is not { Source: { } row } hero)
            return;
        var theEquip = Me.GetEquippingEquipment(hero.DataID, _slot);
        (EmptyGroup.Active, ExistGroup.Active) = (theEquip == null, theEquip != null);
        Show(hero, _slot, theEquip, Me.NoEquipBroken(hero.DataID));
        BetterFlag.Active = Me.HasOwnMorePowerfullEquipmentForHero(row, _slot, SlotPower);
    }

    /// <summary>Updates the slot a moment later, because the end of a bonus is announced before it leaves the player's list.</summary>
    public void NoBrokenBufferChange(BufferType type, bool add)
    {
        if (type == BufferType.EquipNoBroken)
            AsyncWaitHelper.WaitAcition(this, Wait.Seconds(0.01f), UpdateEquipment);
    }

    [Observer(GameLogType.GetNewEquip)]
    public void CheckSlotForNewItemProductDone(GameEvent e) => UpdateEquipment();

    public void PressBtn()
    {
        if (!MayChange())
            return;
        PanelChangeEquip.TakeOff(_heroinfo!.DataID, _slot);
        PanelChangeEquip.OutSideCheckPower();
    }

    public void ReleaseBtn()
    {
        if (MayChange())
            OpenEquipList();
    }

    public void OpenEquipList()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        Me.DoGuideClick("EquipSlotClick");
        NewWindowEquipSelectForHero.Open(_heroinfo!.DataID, _slot);
    }

    /// <summary>Returns false, and says why, if the hero's equipment can't be changed now.</summary>
    bool MayChange()
    {
        if (_heroinfo!.CanChangeEquip)
            return true;
        WindowWarning.Open(
            Words("Hero_EquipNotDone"),
            _heroinfo.State switch
            {
                HeroState.FirmMission => Words("Hero_inFirmMission"),
                HeroState.EvilBattling => Words("Hero_inBattle"),
                _ => Words("Hero_inQuest"),
            },
            true
        );
        return false;
    }
}

/// <summary>A type of equipment, and how a hero feels about it.</summary>
public sealed class LikingMark : Component
{
    public Image Kind,
        Feeling;

    /// <summary>Draws the icon faintly, so that it isn't mistaken for a worn piece in an empty slot.</summary>
    public bool Faint;

    public void Show(EquipmentHobbySourceEntity liking)
    {
        Kind.ShowTinted(IconPath.GetEquipTypeIcon(liking.Equipment), Faint ? Color.White.Fade(0.4f) : null);
        SystemUIHelper.UpdateSpriteAsync(Feeling, IconPath.GetLikeBG(liking.Hobby));
    }
}
