namespace Brimoth;

/// <summary>Tells the event hub what an answer has changed; the other screens and the menus follow the new marks.</summary>
public static class MissionScreens
{
    public static void UpdateMissions()
    {
        PopupManager.Find<PopupEvent>()?.UpdateView();
        MainScene.InvokeUpdateNew();
    }

    public static void UpdateSpecialMissions()
    {
        PopupManager.Find<PopupEvent>()?.UpdateSpecialMission();
        MainScene.InvokeUpdateNew();
    }
}
