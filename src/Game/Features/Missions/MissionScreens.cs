namespace Brimoth;

/// <summary>Tells the open screens and the menus what an answer has changed.</summary>
public static class MissionScreens
{
    public static void UpdateMissions()
    {
        // TODO(PopupEvent): PopupManager.Find<PopupEvent>()?.UpdateView()
        MainScene.InvokeUpdateNew();
    }

    public static void UpdateAchievements()
    {
        MissionListManager.Instance.UpdateNewMarks();
    }

    public static void UpdateSpecialMissions()
    {
        // TODO(PopupEvent): PopupManager.Find<PopupEvent>()?.UpdateSpecialMission()
        MainScene.InvokeUpdateNew();
    }
}
