namespace Morvex;

/// <summary>Explains a statistic of the keeper's page in one line or, for the shop's charm, with a table of the chances that it gives.</summary>
public sealed class KeeperPageDescItem : Component
{
    /// <summary>Y position of the first statistic, and the distance to the next.</summary>
    const float Top = 145,
        Pitch = 60;

    const float Swell = 0.25f;

    public Text? SimpleText;

    /// <summary>`Lines` are the rows' captions, from common to great. `Titles` and `Values` list, per row, the better qualities and their chances.</summary>
    public Text[] Lines = [],
        Titles = [],
        Values = [];

    public void InitMeSimple(int index)
    {
        Transform.LocalPosition = Transform.LocalPosition with { Y = Top - Pitch * index };
        SimpleText?.Value = Words($"KeeperPage_Desc{index}");
        Pop();
    }

    public void InitMe(int charm)
    {
        int cell = 0;
        for (var from = Quality.Common; from <= Quality.Great; from++)
        {
            Lines[(int)from].Value = MultiStringHelper.Format("KeeperPage_Desc0_qline", Words($"{from}"));
            for (var to = from + 1; to <= Quality.Legendary; to++, cell++)
            {
                QualityChip.Show(Titles[cell], to);
                Values[cell].Value = QualityUpgradeRate(from, to, charm) is > 0 and var percent
                    ? FormattableString.Invariant($"{percent:0.0000}%")
                    : MultiStringHelper.Format("KeeperPage_Desc0_Unlock", MagicValueNeed(from, to));
            }
        }
        Pop();
    }

    /// <summary>Chance in percent that an item's quality rises from `baseQ` to `targetQ`. `magicPt` is the shop's charm.</summary>
    static double QualityUpgradeRate(Quality baseQ, Quality targetQ, int magicPt) =>
        ConfigCache.EquipmentConfig.JudgeStep(baseQ, targetQ)?.Chance(magicPt) * 100 ?? 0;

    /// <summary>Returns the charm needed to have any chance at all.</summary>
    static int MagicValueNeed(Quality baseQ, Quality targetQ) => ConfigCache.EquipmentConfig.JudgeStep(baseQ, targetQ)?.MagicValue ?? 0;

    void Pop()
    {
        Transform.KillTweens();
        Transform.LocalScale = Vector3.Zero;
        Transform.ScaleTo(1, Swell);
    }
}
