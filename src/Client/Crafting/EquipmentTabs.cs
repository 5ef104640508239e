namespace Morvex;

/// The tabs of lists of equipment: a main tab for each group, with one sub tab for all of it and one for each type.
public static class EquipmentTabs
{
    public readonly record struct Group(EquipmentType First, EquipmentType Last, string Caption, string Icon)
    {
        public bool Has(EquipmentType type) => type >= First && type <= Last;

        /// The types of a sub tab; 0 is the whole group.
        public (EquipmentType First, EquipmentType Last) Types(int sub) => sub == 0 ? (First, Last) : (First + sub - 1, First + sub - 1);
    }

    public static readonly Group[] Groups =
    [
        new(EquipmentType.Daggers, EquipmentType.Guns, "Product_Weapons", "icon.sword"),
        new(EquipmentType.Armors, EquipmentType.Footwear, "Product_Armour", "icon.armor"),
        new(EquipmentType.Books, EquipmentType.Music, "Product_Extras", "icon.potion"),
    ];

    /// The main tabs: the groups, and one that the window adds.
    public static void MakeMain(NewTableList bar, NewTabCell original, string caption, string icon, NewTableList.OnSwitchTab onSwitch)
    {
        Group[] tabs = [.. Groups, new(default, default, caption, icon)];
        Make(bar, original, tabs.Length, onSwitch, (i, picture) => picture.Sprite = Styles.Instance.Sprite(tabs[i].Icon), i => tabs[i].Caption);
    }

    public static void MakeTypes(NewTableList bar, NewTabCell original, Group group, NewTableList.OnSwitchTab onSwitch) => Make(bar, original, group.Last - group.First + 2, onSwitch, (i, picture) =>
    {
        if (i == 0) picture.Sprite = Styles.Instance.Sprite(group.Icon);
        else SystemUIHelper.UpdateSpriteAsync(picture, IconPath.GetEquipTypeIcon(group.First + i - 1));
    });

    public static void MakeIcons(NewTableList bar, NewTabCell original, string[] icons, NewTableList.OnSwitchTab onSwitch) =>
        Make(bar, original, icons.Length, onSwitch, (i, picture) => picture.Sprite = Styles.Instance.Sprite(icons[i]));

    static void Make(NewTableList bar, NewTabCell original, int count, NewTableList.OnSwitchTab onSwitch, Action<int, Image> draw, Func<int, string>? caption = null)
    {
        var cells = new List<NewTabCell>();
        for (int i = 0; i < count; i++)
        {
            var cell = original.Object.Clone(bar.Object, active: false).Get<NewTabCell>()!;
            (cell.index, cell.pList, cell.caption) = (i, bar, caption?.Invoke(i) ?? "");
            foreach (var look in (SceneObject[])[cell.Actived, cell.Unactived]) draw(i, look.Find("Icon")!.Get<Image>()!);
            cell.Object.Active = true;
            cells.Add(cell);
        }
        bar.InsertTabs(cells);
        bar.OnSwitchTabCallbacks = onSwitch;
        original.Object.Active = false;
    }
}
