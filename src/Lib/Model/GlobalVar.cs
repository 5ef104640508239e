namespace Morvex.Lib;

/// Numbers fixed for client and realm alike.
public static class GlobalVar
{
    public const int HeroEquipmentSlotCount = 7;
    public const int Base_Refuse_EnergyChange = 0;
    public const int Base_Sell_EnergyChange = 1;
    public const int BaseEnergy = 0;
    public const int Hero_Satisfaction_Max = 100;
    public const float ExcitedSellPriceMultiParam = 2;
    public const float ExcitedVisitorMultiParam = 2;
}
