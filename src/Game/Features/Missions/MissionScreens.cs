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

    /// <summary>One line gets the small screen, more get the list.</summary>
    public static void ShowRewards(List<ItemReward> rewards)
    {
        if (rewards.Count > 1)
        {
            PopupManager.Open<PopupMailGetAll>().InitPopup(rewards);
        }
        else if (rewards.Count == 1)
        {
            PopupManager.Open<PopupMailGet>().InitPopup(rewards);
        }
    }
}
