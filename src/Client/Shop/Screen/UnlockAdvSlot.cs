namespace Morvex;

/// <summary>Announces that a slot of the workshop or the inn can be made a senior one.</summary>
[News]
public sealed class UnlockAdvSlot : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/UnlockAdvSlot.prefab";

    public SceneObject QuestSlot,
        ProductSlot;

    [NotCopied]
    public bool isproduct { get; private set; }

    public static void OpenAdvProduct(bool product) => UIManager.Instance?.OpenSecondaryModalWindow<UnlockAdvSlot>(PrefabFile, root =>
        {
            AudioManager.TryPlaySFX(AudioManager.sound_complete);
            root.Get<UnlockAdvSlot>()!.init(product);
        });

    void init(bool product)
    {
        isproduct = product;
        (QuestSlot.Active, ProductSlot.Active) = (!product, product);
    }

    public static void Close() => UIManager.TryCloseWindow<UnlockAdvSlot>();

    public void CloseMe()
    {
        bool product = isproduct;
        Close();
        if (product)
            Me.ActiveNewGuide_ConditionFunc(Feature.UnlockSeniorProduct);
    }
}
