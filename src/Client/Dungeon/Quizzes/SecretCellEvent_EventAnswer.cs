using System.Collections;
using static Morvex.DungeonUi;

namespace Morvex;

/// <summary>Below a quiz: the reward of a right answer, or the answer that would have been right.</summary>
public sealed class SecretCellEvent_EventAnswer : Component, IWindow
{
    const float LeastSeconds = 1,
        FadeSeconds = 2;

    public SceneObject RightGroup,
        WrongGroup,
        ItemGroup;
    public Image ItemIcon,
        ImageAnswer,
        AnswerIcon;
    public Text ItemCount,
        TextGroup,
        TextAnswer,
        ContinueItem;

    public bool canclose { get; private set; }

    public static void Open(SecretEventTask task, bool rightAnswer, EquipmentKey rightPiece) =>
        OpenWindow<SecretCellEvent_EventAnswer>("PanelSecretGame_EventAnswer", window =>
        {
            (window.RightGroup.Active, window.WrongGroup.Active) = (rightAnswer, !rightAnswer);
            if (rightAnswer)
                window.ShowReward(task.gamerCommands.LastOrDefault() ?? new());
            else
                window.ShowAnswer(task.eventdata!, rightPiece);
            AudioManager.TryPlaySFX(rightAnswer ? AudioManager.sound_complete : AudioManager.sound_fail);
            window.Run(window.Linger());
        });

    void ShowReward(GamerCommand reward)
    {
        string? icon = reward.Type switch
        {
            GamerCommandType.Add_Item_Count => GamerCommandHelper.GetAddItemIcon(reward),
            GamerCommandType.Add_SecretCoin => IconPath.SecretCoin,
            GamerCommandType.Add_SpecResource_Count => IconPath.SpecResource(reward.Target),
            _ => null,
        };
        (ItemGroup.Active, ItemCount.Value) = (icon != null, $"×{reward.Value:N0}");
        ItemIcon.Load(icon ?? "");
        TextGroup.Value = reward.Type switch
        {
            GamerCommandType.Add_SecretMPValue => MultiStringHelper.Format("Desc_Add_SecretMPValue", reward.Value),
            GamerCommandType.Add_SecretMPLimit => MultiStringHelper.Format("Desc_Add_SecretMPLimit", reward.Value),
            GamerCommandType.Add_SecretHP => MultiStringHelper.Format("SecretGame_AddHP", reward.Value),
            GamerCommandType.Add_TeamAtkScale_Step => MultiStringHelper.Format("SecretGame_AddPower", reward.Value),
            _ => "",
        };
    }

    void ShowAnswer(SecretEventData quiz, EquipmentKey piece)
    {
        string first = quiz.answer.Split('_')[0];
        TextAnswer.Value = quiz.eventtype switch
        {
            CellEvent.WhichHero => MultiStringHelper.HeroName(int.Parse(first)),
            CellEvent.WhichWorker => MultiStringHelper.WorkerName(int.Parse(first)),
            CellEvent.WhichSkin or CellEvent.WhichNotSkin => SecretCellEvent_EventNickName.SkinName(first),
            _ => "",
        };
        ImageAnswer.Object.Active = TextAnswer.Value == "";
        if (!ImageAnswer.Object.Active)
            return;
        var (id, quality) = piece;
        bool craft = quiz.eventtype is CellEvent.Craft or CellEvent.NotCraft;
        ImageAnswer.Load(
            craft ? IconPath.getCraftTypeImagePath((CraftType)int.Parse(first)) : IconPath.getEquipmentQualityBG(quality, false)
        );
        AnswerIcon.Load(craft ? IconPath.IconAlpha : IconPath.getEquipmentIconPath(id, small: true));
    }

    IEnumerator Linger()
    {
        (canclose, ContinueItem.Alpha) = (false, 0);
        yield return Wait.Seconds(LeastSeconds);
        ContinueItem.FadeTo(1, FadeSeconds).Loop(way: LoopWay.YoYo);
        canclose = true;
    }

    public void OnWindowClose() => ContinueItem.KillTweens();

    public void CloseMe()
    {
        if (canclose)
            UIManager.Instance?.CloseAllWindow([.. QuizWindow.Kinds, typeof(SecretCellEvent_EventAnswer)]);
    }
}
