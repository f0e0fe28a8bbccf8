namespace Brimoth;

/// <summary>Takes all presses while a request is on its way, with a mark that says so.</summary>
public sealed class PopupWait : PopupBase
{
    /// <summary>The call that alone may end the wait; null when any may.</summary>
    private static WWWData? _waitProtocol;

    public static void Show(bool hideMark, WWWData? www = null)
    {
        if (!PopupManager.IsOpen<PopupWait>())
        {
            PopupManager.Instance.Show<PopupWait>(PopupManager.PopupAnimation.Open)?.InitPopup(hideMark, www);
        }
    }

    /// <summary>Stays open while another call than this one holds it.</summary>
    public static void Close(WWWData? www = null)
    {
        if (www is not null && www == _waitProtocol)
        {
            _waitProtocol = null;
        }

        if (www is null || !_waitProtocol.Alive())
        {
            Unlock();
        }
    }

    /// <summary>Closes it, whichever call holds it.</summary>
    public static void Unlock()
    {
        _waitProtocol = null;
        PopupManager.Instance.Close<PopupWait>(PopupManager.PopupAnimation.Close);
    }

    public void InitPopup(bool hideMark, WWWData? www)
    {
        Node.SetActive("Wait", !hideMark);
        if (www is not null)
        {
            _waitProtocol = www;
        }
    }
}
