namespace Brimoth;

/// <summary>The player's mailboxes, and the last mail of each that was seen on this device.</summary>
public sealed class StorageManager : Manager<StorageManager>
{
    private readonly Dictionary<Storage.eType, StorageInven> _dic = [];

    private static Preferences Preferences => App.Current.Preferences;

    public StorageInven GetStorage(Storage.eType type) => _dic.TryGetValue(type, out var mailbox) ? mailbox : _dic[type] = new();

    public void ClearStorage()
    {
        foreach (var mailbox in _dic.Values)
        {
            mailbox.Remove();
        }

        _dic.Clear();
    }

    public bool IsNew(Storage.eType type) => GetStorage(type).GetLastIndex() > GetReadIndex(type);

    public bool isNewAll() => _dic.Keys.Any(IsNew);

    /// <summary>A mail that has been listed brings that item.</summary>
    public bool Holds(int itemId) => _dic.Values.Any(mailbox => mailbox.GetList().Any(mail => mail._itemId == itemId));

    /// <summary>A mark that can't be read counts as none.</summary>
    public static long GetReadIndex(Storage.eType type) => long.TryParse(Preferences.GetText(ReadKey(type)), out var index) ? index : 0;

    public void SetReadIndex(Storage.eType type)
    {
        Preferences.Set(ReadKey(type), $"{GetStorage(type).GetLastIndex()}");
        Preferences.SaveIfChanged();
    }

    private static string ReadKey(Storage.eType type) => $"{type}{Global.Instance._User._id}";
}
