/*
 * Adds customers or workers to the shop or removes them, then has the main window check its
 * matching list.
 */
namespace Morvex;

public sealed partial class SettingGroup
{
    static void ShowCustomers(bool on)
    {
        // Does nothing while no controller exists, as with the window below.
        if (on)
            NPCController.GetInstance()?.RecoverAllCustomer();
        else
            NPCController.GetInstance()?.RemoveAllCustomer();
        WindowShopMain.GetInstance()?.CheckSimpleListAdded_Customer();
    }

    static void ShowWorkers(bool on)
    {
        if (on)
            ShopController.Instance?.CreateWorkers();
        else
            NPCController.GetInstance()?.RemoveAllWorker();
        WindowShopMain.GetInstance()?.CheckSimpleListAdded_Worker();
    }
}
