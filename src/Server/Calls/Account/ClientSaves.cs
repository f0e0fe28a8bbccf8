/*
 * Keeps one record for each type in the account's ClientSaveGetAck; Find gives null until the
 * first Set adds it.
 */
namespace Brimoth.GameServer;

/// <summary>Reads and writes the small values that are kept with an account.</summary>
public static class ClientSaves
{
    public static ClientSave? Find(this Account account, int type) =>
        account.Get<ClientSaveGetAck>()._clientSaves.Find(save => save._type == type);

    public static void Set(this Account account, int type, string value, DateTime now)
    {
        // The old value and time move to the previous fields first, before the new ones overwrite
        // them.
        var save = account.Get<ClientSaveGetAck>()._clientSaves
            .FindOrAdd(other => other._type == type, () => new() { _userId = account.Id, _type = type });
        (save._prevValue, save._prevUpdateTime) = (save._value, save._updateTime);
        (save._value, save._updateTime) = (value, now);
    }
}
