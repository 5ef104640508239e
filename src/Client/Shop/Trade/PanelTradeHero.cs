namespace Morvex;

/// <summary>Shows the customer: figure, name and speech.</summary>
public sealed class PanelTradeHero : Component
{
    const float LettersPerSecond = 60;

    /// <summary>Top is where the head ends, and Height how tall the whole figure would be: the counter hides its legs.</summary>
    const float Top = 372,
        Height = 690;

    /// <summary>How much room there is beside the customer for a waving hand.</summary>
    const float Reach = 268;

    public NPCModelNode Figure;
    public Image _imgHero;
    public Text _txtLevel,
        _txtProfession,
        _txtName,
        _txtDialog;
    public RectTransform _dialogBG;
    public SceneObject LevelGroup,
        CVGroup;

    CustomerInfo? shown;

    public void UpdateShow(CustomerInfo customer)
    {
        bool isHero = customer.mHumanType == HumanType.Hero;
        LevelGroup.Active = isHero;
        CVGroup.Active = !isHero;
        string figure = isHero ? IntroduceHero(customer.PeopleDataID) : IntroduceCivilian(customer);
        // The same person stays when only the goods change.
        if (shown == customer && Figure.effectGO != null)
            return;
        shown = customer;
        Figure.Cleaner();
        if (figure != "")
            ShowFigure(figure);
    }

    /// <summary>Shows who the hero is, and returns the path of the figure's template.</summary>
    string IntroduceHero(int id)
    {
        var hero = Me.GetHero(id);
        SystemUIHelper.UpdateSpriteAsync(_imgHero, Me.GetHeroListIcon(id, true));
        _txtLevel.Value = $"{(hero?.CurrentLevel ?? 0) + 1}";
        _txtProfession.Value = MultiStringHelper.HeroNickName(id, hero?.AvatarID ?? 0);
        _txtName.Value = MultiStringHelper.HeroName(id);
        return Me.CurrentHeroAvatar(id)?.Prefab ?? "";
    }

    string IntroduceCivilian(CustomerInfo customer)
    {
        var looks = customer.GetCivilianSource()?.Avatars.FirstOrDefault();
        SystemUIHelper.UpdateSpriteAsync(_imgHero, looks?.Icon ?? "");
        _txtLevel.Value = "";
        _txtProfession.Value = MultiStringHelper.CivilianNickName(customer.PeopleDataID);
        _txtName.Value = MultiStringHelper.CivilianName(customer.PeopleDataID);
        return looks?.Prefab ?? "";
    }

    void ShowFigure(string template) => SystemUIHelper.AddModelPath(Figure.Object, template, 1, new(0, 0, -256), (model, path) =>
        {
            Figure.Hold(model, path);
            // Children are a little smaller, and hats fit below the screen's edge.
            float tall = model.Get<ModelView>()?.Model?.Max.Y ?? 1.5f,
                scale = Math.Clamp(Height / tall, 360, 520);
            (model.Transform.LocalScale, model.Transform.LocalPosition) = (
                new(scale),
                new(-TooBroad(model, scale), Top - scale * tall, -256)
            );
            model.Transform.LocalAngles = new(0, 196, 0); // turned to the goods
            model.Get<Animator>()?.SetTrigger("hianim");
        });

    /// <summary>How far a giant's hand would reach behind the speech bubble. The figure moves aside by as much.</summary>
    static float TooBroad(SceneObject figure, float scale)
    {
        const float armToShoulderHeight = 0.52f;
        var shoulder = figure.Get<ModelView>()?.Model?.Skeleton.FirstOrDefault(static joint => joint.Name == "left arm")?.At ?? default;
        return Math.Max(0, (MathF.Abs(shoulder.X) + armToShoulderHeight * shoulder.Y) * scale - Reach);
    }

    /// <summary>
    /// Shows the customer's reaction to the player's last step. `status` is 0 for the greeting, 1 for a higher price, 2 for a lower price, 3 for a bargain and
    /// 4 for another item.
    /// </summary>
    public void UpdateTalk(CustomerInfo customer, int status)
    {
        string words =
            customer.mHumanType == HumanType.Hero
                ? MultiStringHelper.getSellWindowDialog_Hero(customer.PeopleDataID, status, customer.isBuyOrSale)
                : MultiStringHelper.getSellWindowDialog_Npc(customer.PeopleDataID, status, customer.isBuyOrSale);
        _txtDialog.Value = words;
        _txtDialog.KillTweens();
        _txtDialog.Shown = 0;
        Tween
            .Number(() => 0f, shown => _txtDialog.Shown = (int)shown, words.Length, words.Length / LettersPerSecond)
            .Ease(Ease.Linear)
            .On(_txtDialog)
            .OnDone(() => _txtDialog.Shown = -1);
        _dialogBG.KillTweens();
        _dialogBG.LocalScale = new(0.9f, 0.9f, 1);
        _dialogBG.ScaleTo(Vector3.One, 0.18f).Ease(Ease.OutBack);
        if (status > 0)
            Figure
                .effectGO?.Get<Animator>()
                ?.SetTrigger(
                    status switch
                    {
                        1 => "cross",
                        2 => "win",
                        4 when GameCalculator.GetEquipmentHobby(customer, customer.TradedItem.DataID) == EquipmentHobbyType.Like => "win",
                        _ => "idle02",
                    }
                );
    }

    public void Clear()
    {
        shown = null;
        Figure.Cleaner();
    }
}
