/*
 * Keeps track of the avatar parts, icons and soul equipment that the player has, and of the looks
 * in use. Parts being tried on live in EditingAvatarSources, so trying changes nothing in
 * DetailData; UpdateAvatar does that. Two timers watch the parts and icons still to be earned and
 * send a request when a condition is met. AddNewAvatar and AddAvatarIconSource take arrivals off
 * those waiting lists and stop a timer once its list is empty. UpdateSoulEquip replaces a hero's
 * whole record and tells the listeners.
 */
namespace Morvex;

/// <summary>The keeper's and the cat's looks, the portrait, and the heroes' soul equipment.</summary>
public sealed partial class Gamer
{
    /// <summary>
    /// Not null while the matching timer runs, which is how the Init methods know not to start a
    /// second one.
    /// </summary>
    TickInfo? _checkAvatarSourceCondiTickInfo,
        _checkAvatarIconSourceCondiTickInfo;
    /// <summary>
    /// What the timer still waits for, not everything the player lacks: hidden parts and those
    /// without a condition are left out.
    /// </summary>
    List<AvatarSource> _notOwnAvatarSources = [];
    List<AvatarIconSource> _notOwnAvatarIconSources = [];

    public bool HasOwn(AvatarSource part) => GetAvatarInfo(part.SourceID) != null;

    public bool HasOwn(AvatarIconSource icon) => DetailData.OwnAvatarIcons.Contains(icon.SourceID);

    public AvatarInfo? GetAvatarInfo(int id) => DetailData.AvatarInfos.Find(part => part.DataID == id);

    /// <summary>Returns the part that is worn in a slot, or null.</summary>
    public AvatarInfo? GetSelectingAvatarInfo(AvatarPart slot) =>
        DetailData.AvatarInfos.Find(part => part.Selected && part.Source?.PartIndex == slot);

    public AvatarInfo? GetSelectedAvatarInfo(AvatarPart slot) => GetSelectingAvatarInfo(slot);

    public IEnumerable<AvatarSource> GetAvatarSourceListByGender() => ConfigCache.AvatarSourceArray.Where(part => part.Suits(Male));

    public IEnumerable<AvatarIconSource> GetAvatarIconSourceListByGender() =>
        ConfigCache.AvatarIconSourceArray.Where(icon => icon.Suits(Male));

    // ---- trying on: one part per slot

    public List<AvatarSource> EditingAvatarSources { get; } = [];

    void InitEditingAvatarSource()
    {
        // Trying on starts from what is worn. Worn parts without a Source are dropped by OfType.
        EditingAvatarSources.Clear();
        EditingAvatarSources.AddRange(
            DetailData.AvatarInfos.Where(part => part.Selected).Select(part => part.Source).OfType<AvatarSource>()
        );
    }

    void ReleaseEditingAvatarSource() => EditingAvatarSources.Clear();

    public void SetEditingAvatar(AvatarSource part) => Try(part.PartIndex, part);

    /// <summary>Resets the slot to what is worn.</summary>
    public void ResetEditingAvatar(AvatarPart slot) => Try(slot, GetSelectedAvatarInfo(slot)?.Source);

    public void ResetEditingAvatars()
    {
        // Count is the end marker and not a slot, so the loop stops before it. Each slot sends its
        // own EditingAvatarChanged.
        for (var slot = AvatarPart.Face; slot < AvatarPart.Count; slot++)
            ResetEditingAvatar(slot);
    }

    void Try(AvatarPart slot, AvatarSource? part)
    {
        // Clearing the slot first keeps it to one part. A null part therefore empties the slot,
        // and listeners are still told.
        EditingAvatarSources.RemoveAll(tried => tried.PartIndex == slot);
        if (part != null)
            EditingAvatarSources.Add(part);
        ClientNotifier.Instance.NotifyAll(GameLogType.EditingAvatarChanged, new(slot, part));
    }

    public bool IsEditingAvatarSource(AvatarSource part) => EditingAvatarSources.Contains(part);

    /// <summary>
    /// Compares each tried part with the one worn in its slot: with 12 worn, trying 15 yields 15,
    /// and trying 12 yields nothing. If nothing is worn, null differs from the ID, so the tried
    /// part counts. A slot that was emptied isn't reported.
    /// </summary>
    public List<AvatarSource> GetNeedSaveAvatarSource() =>
        EditingAvatarSources.FindAll(part => part.Suits(Male) && GetSelectedAvatarInfo(part.PartIndex)?.DataID != part.SourceID);

    /// <summary>
    /// Unlike the list to save, this one doesn't ask whether a part suits the player.
    /// </summary>
    public List<AvatarSource> GetNeedPayAvatarSource() => EditingAvatarSources.FindAll(part => !HasOwn(part));

    public List<AvatarSource> GetNeedSaveOwnAvatarSource() => GetNeedSaveAvatarSource().FindAll(HasOwn);

    // ---- what the server gives

    public void AddNewAvatar(AvatarInfo part)
    {
        if (GetAvatarInfo(part.DataID) == null)
            DetailData.AvatarInfos.Add(part);
        // The timer is touched only if this arrival was awaited and was the last one.
        if (_notOwnAvatarSources.RemoveAll(row => row.SourceID == part.DataID) > 0 && _notOwnAvatarSources.Count == 0)
            ReleaseAvatarConditionChecker();
    }

    /// <summary>Puts on an owned part.</summary>
    public void UpdateAvatar(AvatarInfo part, int color)
    {
        if (part.Source is { } row)
            UpdateAvatar(row.PartIndex, part.DataID, color);
    }

    /// <summary>Puts on the part with this ID. If the player doesn't own it, the slot is left empty.</summary>
    public void UpdateAvatar(AvatarPart slot, int id, int color)
    {
        // The slot is cleared before the lookup, which is why an unowned ID leaves it empty. The
        // new part's own slot isn't compared with `slot`, so callers must pass a matching pair.
        foreach (var worn in DetailData.AvatarInfos)
            if (worn.Source?.PartIndex == slot)
                worn.Selected = false;
        // A negative colour is stored as 0; 3 stays 3.
        if (GetAvatarInfo(id) is { } part)
            (part.Selected, part.SelectedColor) = (true, Math.Max(0, color));
    }

    public void AddAvatarIconSource(AvatarIconSource icon)
    {
        DetailData.OwnAvatarIcons.Renew(icon.SourceID);
        if (_notOwnAvatarIconSources.RemoveAll(row => row.SourceID == icon.SourceID) > 0 && _notOwnAvatarIconSources.Count == 0)
            ReleaseAvatarIconConditionChecker();
    }

    public void UpdateAvatarIcon(int frame, int picture) =>
        (DetailData.SelectingAvatarIconBorderID, DetailData.SelectingAvatarIconCenterID) = (frame, picture);

    public void UpdateAvatarIcon(AvatarIconSource icon)
    {
        // Types other than Center are stored as the border.
        if (icon.Type == AvatarIconType.Center)
            DetailData.SelectingAvatarIconCenterID = icon.SourceID;
        else
            DetailData.SelectingAvatarIconBorderID = icon.SourceID;
    }

    public AvatarIconSource? SelectingAvatarIconBorderSource =>
        ConfigCache.AvatarIconSourceArray.GetBySourceID(DetailData.SelectingAvatarIconBorderID);
    public AvatarIconSource? SelectingAvatarIconCenterSource =>
        ConfigCache.AvatarIconSourceArray.GetBySourceID(DetailData.SelectingAvatarIconCenterID);

    // ---- parts and portraits that are earned; each is requested until it arrives

    void InitAvatarConditionChecker()
    {
        if (_checkAvatarSourceCondiTickInfo != null)
            return;
        // The pattern on GotCondition also rejects null, which is what makes the `!` in
        // UpdateCheckAvatarCondition hold.
        _notOwnAvatarSources =
        [
            .. GetAvatarSourceListByGender()
                .Where(part => !part.hideItem && !HasOwn(part) && part.GotCondition is { Type: not GameConditionType.None }),
        ];
        if (_notOwnAvatarSources.Count > 0)
            _checkAvatarSourceCondiTickInfo = Ticks.Instance.Forever(1, UpdateCheckAvatarCondition);
    }

    void UpdateCheckAvatarCondition()
    {
        // Nothing is marked as requested. While a part stays in the list and its condition holds,
        // each run asks for it again.
        foreach (var part in _notOwnAvatarSources)
            if (this.SatifyCondition(part.GotCondition!))
                Netware.Instance.RequestGetAvatar(part);
    }

    /// <summary>
    /// Has its own list and timer, so the icons can finish while the parts are still awaited, or
    /// the other way round.
    /// </summary>
    void InitAvatarIconConditionChecker()
    {
        if (_checkAvatarIconSourceCondiTickInfo != null)
            return;
        _notOwnAvatarIconSources =
        [
            .. GetAvatarIconSourceListByGender()
                .Where(icon => !icon.hideItem && !HasOwn(icon) && icon.GotCondition is { Type: not GameConditionType.None }),
        ];
        if (_notOwnAvatarIconSources.Count > 0)
            _checkAvatarIconSourceCondiTickInfo = Ticks.Instance.Forever(1, UpdateCheckAvatarIconCondition);
    }

    void UpdateCheckAvatarIconCondition()
    {
        foreach (var icon in _notOwnAvatarIconSources)
            if (this.SatifyCondition(icon.GotCondition!))
                Netware.Instance.RequestGetAvatarIcon(icon);
    }

    void ReleaseAvatarConditionChecker()
    {
        Ticks.Instance.Remove(_checkAvatarSourceCondiTickInfo);
        // Null lets InitAvatarConditionChecker build a new list and start again.
        _checkAvatarSourceCondiTickInfo = null;
    }

    void ReleaseAvatarIconConditionChecker()
    {
        Ticks.Instance.Remove(_checkAvatarIconSourceCondiTickInfo);
        _checkAvatarIconSourceCondiTickInfo = null;
    }

    // ---- soul equipment: a hero without a record has none awake

    List<SoulEquipInfo> soulEquips = [];

    public SoulEquipInfo? GetSoulEquipInfo(int heroID) => soulEquips.Find(soul => soul.HeroID == heroID);

    /// <summary>
    /// Keeps the given list itself, which UpdateSoulEquip later changes. DelegateOnSoulEquipChange
    /// isn't raised here.
    /// </summary>
    public void SyncServerSoulEquips(List<SoulEquipInfo> souls) => soulEquips = souls;

    public void UpdateSoulEquip(SoulEquipInfo info)
    {
        // Must run before the old record is removed. Afterwards there would be nothing to compare
        // with, and each update would sound like an awakening.
        if (HasGrown(GetSoulEquipInfo(info.HeroID), info))
            AudioManager.TryPlaySFX(AudioManager.sound_levelup);
        soulEquips.RemoveAll(soul => soul.HeroID == info.HeroID);
        soulEquips.Add(info);
        DelegateOnSoulEquipChange.Raise(call => call(info));
    }

    /// <summary>True if the soul equipment was woken, has risen a level or has opened a skill slot. A replaced skill doesn't count.</summary>
    static bool HasGrown(SoulEquipInfo? before, SoulEquipInfo now) =>
        before == null || now.CurrentLevel > before.CurrentLevel || now.SkillIDs.Count(IsOpen) > before.SkillIDs.Count(IsOpen);

    /// <summary>
    /// Zero or less is a closed slot. Skills [5, 0] becoming [5, 7] go from one open slot to two
    /// and count as growth; [5, 7] becoming [5, 9] stay at two and don't.
    /// </summary>
    static bool IsOpen(int skill) => skill > 0;
}
