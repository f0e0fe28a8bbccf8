namespace Brimoth.GameServer;

public static class ClientSaves
{
    public static ClientSave? Find(this Account account, int type) =>
        account.Get<ClientSaveGetAck>()._clientSaves.Find(save => save._type == type);

    public static void Set(this Account account, int type, string value, DateTime now)
    {
        var save = account.Find(type);
        if (save is null)
        {
            save = new() { _userId = account.Id, _type = type };
            account.Get<ClientSaveGetAck>()._clientSaves.Add(save);
        }

        (save._prevValue, save._prevUpdateTime) = (save._value, save._updateTime);
        (save._value, save._updateTime) = (value, now);
    }
}

public sealed class ClientSaveGet : Rule<ClientSaveGetReq, ClientSaveGetAck>
{
    protected override ClientSaveGetAck Answer(Call call, ClientSaveGetReq request)
    {
        var all = call.Account.Get<ClientSaveGetAck>();
        return request._types.Count == 0
            ? all
            : new() { _clientSaves = all._clientSaves.FindAll(save => request._types.Contains(save._type)) };
    }
}

/// <summary>Stores small values that the client decides; the last one of a type wins.</summary>
public sealed class StoreClientSaves : Rule<ClientSaveReq, ClientSaveAck>
{
    private const int MaxLength = 2000;

    protected override ClientSaveAck Answer(Call call, ClientSaveReq request)
    {
        var answer = new ClientSaveAck();
        foreach (var save in request._clientSaves)
        {
            if (save._type is <= 0 or > SaveType.Max || SaveType.OnlyServer.Contains(save._type) || save._value.Length > MaxLength)
            {
                continue;
            }

            if (save._type is >= SaveType.PresetNames and < SaveType.PresetNamesEnd && !NameRules.IsPresetName(save._value))
            {
                throw new Refusal(WWWData.STATE.STATE_SKILLPRESETNAME_PROHIBITION);
            }

            if (save._type > SaveType.GuideContents && !GuideContents.Accepts(call, save, answer._rewardList))
            {
                continue;
            }

            call.Account.Set(save._type, save._value, call.Now);
        }

        return answer;
    }
}
