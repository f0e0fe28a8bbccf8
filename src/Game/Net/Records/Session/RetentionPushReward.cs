namespace Brimoth;

/// <summary>A reward for coming back; its reminder is no longer needed.</summary>
public sealed class RetentionPushReward
{
    public int _designId;
    public List<ItemReward> _rewardItemList = [];

    public void CancelReminder() => PushHandler.Instance.CancelLocalPush(DesignRetentionPush.NotificationIdBase + _designId);
}
