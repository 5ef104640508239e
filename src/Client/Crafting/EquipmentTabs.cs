namespace Morvex;

/// <summary>The tabs of lists of equipment: a main tab for each group, with one sub tab for all of it and one for each type.</summary>
public static class EquipmentTabs
{
    public readonly record struct Group(EquipmentType First, EquipmentType Last, string Caption, string Icon)
    {
        public bool Has(EquipmentType type) => type >= First && type <= Last;

        /// <summary>The types of a sub tab; 0 is the whole group.</summary>
        public (EquipmentType First, EquipmentType Last) Types(int sub) => sub == 0 ? (First, Last) : (First + sub - 1, First + sub - 1);

        public Tab Tab => new(Caption, Icon);
    }

    /// <summary>Caption is the key of a text. Icon is the name of a sprite, or the path of an asset.</summary>
    public readonly record struct Tab(string Caption, string Icon);

    public static readonly Group[] Groups =
    [
        Of(EquipGroupType.TypeWeapon, "Product_Weapons", "icon.sword"),
        Of(EquipGroupType.TypeArmor, "Product_Armour", "icon.armor"),
        Of(EquipGroupType.TypeAdditional, "Product_Extras", "icon.potion"),
    ];

    static Group Of(EquipGroupType group, string caption, string icon)
    {
        var types = Array.FindAll(Enum.GetValues<EquipmentType>(), type => GameCalculator.GetEquipGroupType(type) == group);
        return new(types[0], types[^1], caption, icon);
    }

    public static IEnumerable<Tab> GroupTabs => Groups.Select(group => group.Tab);

    public static Tab[] TypeTabs(Group group) =>
        [
            new("Product_All", group.Icon),
            .. Enum.GetValues<EquipmentType>().Where(group.Has).Select(type => new Tab($"{type}", IconPath.GetEquipTypeIcon(type))),
        ];

    public static void Make(NewTableList bar, NewTabCell original, Tab[] tabs, NewTableList.OnSwitchTab onSwitch)
    {
        var cells = new List<NewTabCell>();
        foreach (var (caption, icon) in tabs)
        {
            var cell = original.Object.Clone(bar.Object, active: false).Get<NewTabCell>()!;
            (cell.index, cell.pList, cell.caption) = (cells.Count, bar, caption);
            foreach (var look in (SceneObject[])[cell.Actived, cell.Unactived])
            {
                var picture = look.Find("Icon")!.Get<Image>()!;
                if (icon.Contains('/'))
                    SystemUIHelper.UpdateSpriteAsync(picture, icon);
                else
                    picture.Sprite = Styles.Instance.Sprite(icon);
            }
            cell.Object.Active = true;
            cells.Add(cell);
        }
        bar.InsertTabs(cells);
        bar.OnSwitchTabCallbacks = onSwitch;
        original.Object.Active = false;
    }

    /// <summary>Dims the tabs of types that the list has nothing of.</summary>
    public static void DimEmpty(NewTableList bar, Group group, Predicate<EquipmentType> filled)
    {
        for (int i = 1; i < bar.TabsLength; i++)
            bar.Tabs[i].Unactived.GetOrAdd<Opacity>().Alpha = filled(group.First + i - 1) ? 1 : 0.42f;
    }
}
