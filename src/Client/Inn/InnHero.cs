/*
 * Ties the walk of `InnGuest` to the hero's board. `Create` must supply `_heroInfo` first, because
 * model, board and saved place depend on it. A newcomer walks in, is remembered and greets, and
 * the end of the talk brings the offer to hire.
 */
namespace Morvex;

/// <summary>A hero who waits in the inn to be hired.</summary>
public sealed class InnHero : InnGuest
{
    /// <summary>Seconds of standing still before the hero looks around.</summary>
    const float Quiet = 15;

    HeroInfo _heroInfo;
    double nextGesture;
    bool arrived;

    public int HeroID => _heroInfo.DataID;

    protected override string heroPrefab => _heroInfo.GetCurAvatarPrefab ?? "";

    public static InnHero Create(HeroInfo info, Transform parent)
    {
        var hero = new SceneObject(MultiStringHelper.HeroName(info.DataID), parent.Object).Add<InnHero>();
        (hero._heroInfo, hero.nextGesture) = (info, hero.World.Time + Quiet);
        return hero;
    }

    protected override void OnBoard(InnNPC board)
    {
        board.InitHero(this);
        // The board loads in its own time. If the hero arrived first, `OnArrived` found no board,
        // so the offer is shown here without a greeting.
        if (WasHere || arrived)
            board.SetIdleAnim(true);
    }

    protected override void OnArrived()
    {
        arrived = true;
        _animator?.SetTrigger("hianim");
        innpcobj.Live()?.ShowTalk(true);
    }

    protected override void OnBeat(bool walking)
    {
        // Walking keeps postponing the gesture.
        if (!walking && World.Time < nextGesture)
            return;
        nextGesture = World.Time + Quiet;
        if (!walking)
            _animator?.SetTrigger("idle02");
    }

    protected override void OnTap() => innpcobj.Live()?.HireOpen();

    protected override void Remember(Vector3 place) => LocalPlayer.RenewInnHeroData(HeroID, place);

    protected override void Forget() => LocalPlayer.RemoveInnHeroData(HeroID);

    protected override void OnGone() => InnController.Instance.RemoveInnHero(this);
}
