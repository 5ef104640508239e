/*
 * Ties six switches to the furniture flags on LocalPlayer. Opening the window sets each switch
 * from its flag; from then on a switch writes its new state back and has the shop, if there is
 * one, hide or show that kind of furniture. Changes apply at once, so closing the window has
 * nothing to save.
 */
namespace Morvex;

/// <summary>Lets the player hide kinds of furniture in the shop. Hidden pieces stay where they are, and still have their effect.</summary>
public sealed class PanelFurnitureShowSetting : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/PanelTeamSetting/PanelFurnitureShowSetting.prefab";

    public SwitchButton ButtonRes,
        ButtonRack,
        ButtonStorage,
        ButtonDecoratons,
        ButtonCarpet,
        ButtonWall;

    public static void Open() => UIManager.Instance?.OpenWindow<PanelFurnitureShowSetting>(PrefabFile);

    public static void Close() => UIManager.TryCloseWindow<PanelFurnitureShowSetting>();

    public void CloseMe() => Close();

    public void OnWindowOpen()
    {
        Bind(
            ButtonRes,
            LocalPlayer.FurnitureSetting_ResOn,
            static on => LocalPlayer.FurnitureSetting_ResOn = on,
            FurnitureType.ResourceBin
        );
        Bind(ButtonRack, LocalPlayer.FurnitureSetting_RackOn, static on => LocalPlayer.FurnitureSetting_RackOn = on, FurnitureType.Rack);
        Bind(
            ButtonStorage,
            LocalPlayer.FurnitureSetting_StorageOn,
            static on => LocalPlayer.FurnitureSetting_StorageOn = on,
            FurnitureType.Storage
        );
        // Names no subtype, so Baishe is passed. Carpets and wall pieces below share the
        // Decoration type with it and are told apart by subtype alone.
        Bind(
            ButtonDecoratons,
            LocalPlayer.FurnitureSetting_FloorDecOn,
            static on => LocalPlayer.FurnitureSetting_FloorDecOn = on,
            FurnitureType.Decoration
        );
        Bind(
            ButtonCarpet,
            LocalPlayer.FurnitureSetting_CarpetOn,
            static on => LocalPlayer.FurnitureSetting_CarpetOn = on,
            FurnitureType.Decoration,
            SubFurnitureType.Ditan
        );
        Bind(
            ButtonWall,
            LocalPlayer.FurnitureSetting_WallitemOn,
            static on => LocalPlayer.FurnitureSetting_WallitemOn = on,
            FurnitureType.Decoration,
            SubFurnitureType.Qiangshi
        );
    }

    static void Bind(
        SwitchButton button,
        bool on,
        Action<bool> keep,
        FurnitureType type,
        SubFurnitureType subtype = SubFurnitureType.Baishe
    )
    {
        button.InitSwitch(on);
        // Reads button.isOn when the switch is used; the on parameter only gives the state at
        // opening.
        button.SwitchAction = () =>
        {
            keep(button.isOn);
            // The flag is kept first, so the choice is recorded even with no shop to apply it to.
            ShopController.Instance?.Shop.FurnitureSetting_HideOrShow(button.isOn, type, subtype);
        };
    }
}
