namespace Brimoth;

/// <summary>The bar that names the next step of the guide.</summary>
public sealed partial class GlobalMenu
{
    private Node GuideBar => Node.Require("GuideMission/MissionDetail");

    private void InitGuideMission() => UpdateGuideMission();

    // TODO(GuideMissionManager): "hud" fills the bar and binds its press once the guide's managers are there
    public void UpdateGuideMission() => GuideBar.SetActive(false);
}
