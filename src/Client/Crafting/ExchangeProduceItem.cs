namespace Morvex;

/// <summary>Offers a missing material for gems.</summary>
public sealed class ExchangeProduceItem : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowWaiting/Panel_ExchangeProductRes.prefab";

    public Text costvalue,
        NameCount;
    public Image Icon;
    public Button CBtn,
        KBtn;
    public SceneObject NoZan;

    /// <summary>Offers `count` units of a material for `cost` gems. `name` is the path of its picture.</summary>
    public static void Open(
        int cost,
        string name,
        int count,
        Action? LeftAct,
        Action? RightAct,
        Action<ExchangeProduceItem>? onloaded = null
    ) => UIManager.Instance?.OpenWindow<ExchangeProduceItem>(PrefabFile, root =>
        {
            var dialog = root.Get<ExchangeProduceItem>()!;
            dialog.NoZan.Active = false;
            (dialog.costvalue.Value, dialog.NameCount.Value) = ($" × {cost}", $" × {count}");
            SystemUIHelper.UpdateSpriteAsync(dialog.Icon, name);
            dialog.CBtn.Answers(dialog.CloseWarning, LeftAct);
            dialog.KBtn.Answers(dialog.CloseWarning, RightAct);
            onloaded?.Invoke(dialog);
        });

    /// <summary>Says that the shop has run out of energy.</summary>
    public void ShowNoZan() => NoZan.Active = true;

    public void CloseWarning() => UIManager.TryCloseWindow<ExchangeProduceItem>();
}
