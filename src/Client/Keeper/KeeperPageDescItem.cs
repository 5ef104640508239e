namespace Morvex;

/// Explains a figure of the keeper's page: in a line beside it, or the shop's charm by a table of the chances that it gives.
public sealed class KeeperPageDescItem : Component
{
    /// Where the first figure stands, and how far it is to the next.
    const float Top = 145,
        Pitch = 60;

    const float Swell = 0.25f;

    public Text? SimpleText;

    /// The rows' captions, from common to great; and row by row each better quality up to legendary, with its chance.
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

    /// In percent.
    static double QualityUpgradeRate(Quality baseQ, Quality targetQ, int magicPt) =>
        ConfigCache.EquipmentConfig.JudgeStep(baseQ, targetQ)?.Chance(magicPt) * 100 ?? 0;

    /// The charm from which there is a chance.
    static int MagicValueNeed(Quality baseQ, Quality targetQ) => ConfigCache.EquipmentConfig.JudgeStep(baseQ, targetQ)?.MagicValue ?? 0;

    void Pop()
    {
        Transform.KillTweens();
        Transform.LocalScale = Vector3.Zero;
        Transform.ScaleTo(1, Swell);
    }
}
