/*
 * Checks the saves in the order sent and writes the accepted ones with Set. Unusable entries are
 * skipped without an error, while a forbidden preset name refuses the request.
 */
namespace Brimoth.GameServer;

/// <summary>Stores small values that the client decides; the last one of a type wins.</summary>
public sealed class StoreClientSaves : Rule<ClientSaveReq, ClientSaveAck>
{
    private const int MaxLength = 2000;

    protected override ClientSaveAck Answer(Call call, ClientSaveReq request)
    {
        var answer = new ClientSaveAck();
        foreach (var save in request._clientSaves)
        {
            // Types start at 1, and a value of exactly 2000 characters still passes.
            if (save._type is <= 0 or > SaveType.Max || SaveType.OnlyServer.Contains(save._type) || save._value.Length > MaxLength)
            {
                continue;
            }

            if (save._type is >= SaveType.PresetNames and < SaveType.PresetNamesEnd && !NameRules.IsPresetName(save._value))
            {
                throw new Refusal(WWWData.STATE.STATE_SKILLPRESETNAME_PROHIBITION);
            }

            // The type GuideContents itself is stored without this check; only higher ones go
            // through it.
            if (save._type > SaveType.GuideContents && !GuideContents.Accepts(call, save, answer._rewardList))
            {
                continue;
            }

            call.Account.Set(save._type, save._value, call.Now);
        }

        return answer;
    }
}
