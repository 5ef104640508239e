/*
 * Shows one difficulty's map, its state and the pictures still to be won, and leads to whatever
 * can be done there next. Two redraws work side by side: CheckLock follows the player's souls and
 * decides between the open and the locked face, while InitView follows the map. Both faces are
 * filled, whichever is showing, so a change of lock needs no new map data. ClickToTeamView picks
 * the next step from the map's state.
 */
using static Morvex.DungeonUi;

namespace Morvex;

/// <summary>The card of a difficulty's map.</summary>
public sealed class SecretMapCell : MapWatcher
{
    const int MostPictures = 4;

    public Text MapName,
        MapNameLock,
        InPlayProgress,
        PiecesLab,
        NeedLab;
    public Image MapImg,
        MapImgLocked;
    public SceneObject OpenGroup,
        LockedGroup,
        flagdone;
    public Countdown EndTimeLab;
    public BlockImgRewardCell tmpcell;

    readonly List<BlockImgRewardCell> bimgcells = [];

    protected override void OnEnable()
    {
        base.OnEnable();
        Gamer.DelegateOnSoulEquipChange.Add(CheckLock);
        // Souls may have changed while the card was disabled and not listening, so the lock is
        // checked at once. The argument isn't used.
        CheckLock(null);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Gamer.DelegateOnSoulEquipChange.Remove(CheckLock);
    }

    void CheckLock(SoulEquipInfo? _)
    {
        OpenGroup.Active = Me.CheckCanSecretGame(Mode.SoulsNeeded());
        // Always the opposite of the open group, so exactly one face shows.
        LockedGroup.Active = !OpenGroup.Active;
        NeedLab.Value = MultiStringHelper.Format("Dungeon_NeedSouls", Me.SoulCount, Mode.SoulsNeeded());
    }

    protected override void InitView()
    {
        var map = Map;
        InPlayProgress.Object.Active = IsUnderWay(Mode);
        MapName.Value = MapNameLock.Value = map == null ? Words("Dungeon_NoMap") : NameOf(map);
        // Without a map the comparison is null == true, which is false, so the flag is hidden.
        flagdone.Active = map?.IsWon == true;
        // Several pieces of one picture give one icon. If the closed boxes hold pieces of six
        // pictures, the first four are shown.
        var pictures = PicturesOf(map).Take(MostPictures).ToList();
        PiecesLab.Object.Active = pictures.Count > 0;
        Fill(bimgcells, tmpcell, pictures, (cell, picture) => cell.InitIcon(picture.IconPath));
        if (map == null)
        {
            // Stops the countdown of an earlier map, which would otherwise run on under a card
            // without one.
            EndTimeLab.Stop("");
            return;
        }
        string picture = $"{Sprites}Map/Map_{map.MapID}.png";
        MapImg.Load(picture);
        MapImgLocked.Load(picture);
        SystemUIHelper.SetGray(MapImgLocked, true);
        EndTimeLab.CountToRenewal(map);
    }

    /// <summary>The pictures whose pieces are in boxes that are still closed.</summary>
    static IEnumerable<BlockImageSource> PicturesOf(SecretEnvironmentInfo? map) =>
        (map?.FinalRewardInfo ?? [])
            .Where(box => !box.GotReward)
            .SelectMany(box => box.RewardCMDs)
            .Where(reward => reward.Type == GamerCommandType.Add_BlockImg_Part)
            .Select(piece => ConfigCache.BlockImageSourceArray.GetBySourceID(piece.Target))
            .OfType<BlockImageSource>()
            .Distinct();

    public void ClickToTeamView()
    {
        if (Map is not { } map)
            return;
        // The order matters. An expired map has to be renewed, whatever was reached on it. A
        // missing finish cell counts as not reached, so the board opens. Boxes are offered only
        // after the finish, and the message is left for when all of them are open.
        if (map.HasExpired)
            Netware.Instance.RequestAskRenewSecretGame();
        else if (map.FinishCell is not { ReachedCell: true })
            PanelSecretGameUI.Open(Mode);
        else if (map.FinalRewardInfo.Exists(box => !box.GotReward))
            SecretCellEvent_FinalRewards.Open(Mode);
        else
            WindowFloatup.Add(Words("SecretMap_EndAdventure"));
    }

    public void ClickLockedMap() => WindowFloatup.Add(Words("SecretAdventure_NotUnlockMap"));
}
