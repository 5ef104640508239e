namespace Morvex;

/// The town's list of buildings, which folds away.
[NotBuilt]
public sealed class TabTownBuilding : Component
{
    public static TabTownBuilding? Instance => Host.Find<TabTownBuilding>().Live();

    public void OnClickClose() { }
}
