/*
 * Tells the player how a run ended and shows the heroes who took part. Open hands the result to a
 * modal window, whose UpdateView sets the signs, plays a sound and makes one cell for each hero.
 * The cells live in heronodes until the window closes.
 */
using static Morvex.DungeonUi;

namespace Morvex;

/// <summary>How a run ended, and how long its heroes rest.</summary>
public sealed class SecretGameEndPanel : Component, IWindow
{
    public Text Mapname;
    public SceneObject WinObj,
        LoseObj,
        AbandonObj;
    public SecretGameEndMemberCell HeroNodeTmp;

    readonly List<SecretGameEndMemberCell> heronodes = [];

    public static void Open(List<int> heros, bool success, EndSecretGameReason reason, int mapid) =>
        UIManager.Instance?.OpenSecondaryModalWindow<SecretGameEndPanel>(Template("SecretGameOver"), root =>
            root.Get<SecretGameEndPanel>()!.UpdateView(heros, success, reason, mapid)
        );

    public void CloseMe() => UIManager.TryCloseWindow<SecretGameEndPanel>();

    void UpdateView(List<int> heros, bool success, EndSecretGameReason reason, int mapid)
    {
        Mapname.Value = Table.GetMap(mapid) is { } map ? MultiStringHelper.SecretGameMapName(map) : "";
        (WinObj.Active, LoseObj.Active) = (success, reason == EndSecretGameReason.PlayerDead);
        // An end that is neither a win nor a death counts as abandoned, so every other reason
        // lands here.
        AbandonObj.Active = !WinObj.Active && !LoseObj.Active;
        AudioManager.TryPlaySFX(success ? AudioManager.sound_complete : AudioManager.sound_fail);
        // The mood follows the signs set above, so they must come first. An abandoned run gives
        // null, which leaves the animator's flags alone.
        Fill(heronodes, HeroNodeTmp, Me.GetHeros(heros), (cell, hero) => cell.InitCell(
                hero,
                success ? "win"
                    : LoseObj.Active ? "lose"
                    : null
            ));
    }

    public void OnWindowClose()
    {
        heronodes.ForEach(cell => cell.Object.Destroy());
        // The list is emptied along with the objects, or it would keep cells that have been
        // destroyed.
        heronodes.Clear();
    }
}

/// <summary>A hero who has come home.</summary>
public sealed class SecretGameEndMemberCell : Component
{
    public NPCModelNode heronode;
    public SceneObject restgroup;
    public Countdown restlab;

    /// <summary>Shows a hero. `mood` is the animator's flag to set, or null.</summary>
    public void InitCell(HeroInfo hero, string? mood)
    {
        heronode.Cleaner();
        // The rest of the setup waits in a callback, because the animator can only be reached once
        // there is a model.
        heronode.AddNpcModel(hero: true, hero.DataID, 100, new(0, 0, -256), (model, path) =>
        {
            heronode.Hold(model, path);
            if (mood != null)
                model.GetBelow<Animator>()?.SetBool(mood, true);
        });
        restgroup.Active = !hero.isNormal && hero.IsResting();
        // The group hides itself when the rest ends, so an open window needs no redraw for it.
        if (restgroup.Active)
            restlab.CountTo(hero.StateEndTime, () => restgroup.Active = false);
    }
}
