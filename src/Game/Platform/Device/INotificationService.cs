namespace Brimoth;

/// <summary>Local notifications, shown by the device at a scheduled time.</summary>
public interface INotificationService
{
    /// <summary>Replaces a notification of the same id.</summary>
    /// <param name="time">By the clock of the device.</param>
    void Schedule(int id, string title, string body, DateTime time);

    void Cancel(int id);

    void CancelAll();

    /// <summary>Takes away those already shown.</summary>
    void DismissAll();
}
