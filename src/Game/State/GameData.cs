using System.Globalization;
using System.Numerics;

namespace Brimoth;

/// <summary>The small values that the client keeps with the account, by their number.</summary>
public sealed class GameData
{
    private readonly OrderedDictionary<int, ClientSave> _clientSave = [];

    // ---- Storing here

    public void SetClientSave(List<ClientSave>? list, bool isClear)
    {
        if (isClear)
        {
            ClearClientSave();
        }

        list?.ForEach(SetClientSave);
    }

    public void SetClientSave(ClientSave entry) => _clientSave[entry._type] = entry;

    public void ClearClientSave() => _clientSave.Clear();

    public void RemoveClientSave(int type) => _clientSave.Remove(type);

    // ---- Reading

    public bool IsClientSave(int type) => _clientSave.ContainsKey(type);

    public bool IsClientSave(ClientSave.eType type) => IsClientSave((int)type);

    /// <summary>Empty when there is none.</summary>
    public string GetClientSave(int type) => GetClientSaveData(type)?._value ?? "";

    public string GetClientSave(ClientSave.eType type) => GetClientSave((int)type);

    public ClientSave? GetClientSaveData(int type) => _clientSave.GetValueOrDefault(type);

    public ClientSave? GetClientSaveData(ClientSave.eType type) => GetClientSaveData((int)type);

    /// <summary>The text, or the default when it is blank.</summary>
    public string GetClientSave(int type, string defaultValue) =>
        GetClientSave(type) is var text && string.IsNullOrWhiteSpace(text) ? defaultValue : text;

    /// <summary>The value as a number; integer types round to nearest, midpoints to even.</summary>
    public T GetClientSave<T>(int type, T defaultValue) where T : struct, INumber<T>
    {
        var text = GetClientSave(type);
        if (string.IsNullOrWhiteSpace(text))
        {
            return defaultValue;
        }

        try
        {
            var number = decimal.Parse(text, NumberStyles.Number, CultureInfo.InvariantCulture);
            return T.CreateChecked(typeof(T) == typeof(int) || typeof(T) == typeof(long) ? decimal.Round(number) : number);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            Log.Error($"no Numberic {type} - {typeof(T)}");
            return defaultValue;
        }
    }

    public T GetClientSave<T>(ClientSave.eType type, T defaultValue) where T : struct, INumber<T> =>
        GetClientSave((int)type, defaultValue);

    // ---- Writing

    /// <param name="isForce">False sends a value only once per account.</param>
    public void SendClientSave(int type, string value, bool isForce) =>
        SendClientSave([new ClientSave { _type = type, _value = value, _updateTime = Util.GetCurrentTime() }], isForce);

    public void SendClientSave(ClientSave.eType type, string value, bool isForce) => SendClientSave((int)type, value, isForce);

    /// <summary>The values hold here at once.</summary>
    public void SendClientSave(List<ClientSave> list, bool isForce)
    {
        var sent = isForce ? [.. list] : list.FindAll(entry => !IsClientSave(entry._type));
        if (sent.Count == 0)
        {
            return;
        }

        var www = WebConnector.Add<WWWClientSave>();
        www.Before = sent.ConvertAll(entry => (entry, GetClientSaveData(entry._type)));
        www.GetReq()._clientSaves.AddRange(sent);
        www.Req();
        SetClientSave(sent, isClear: false);
    }

    /// <summary>Rolls back a value that the server has refused, unless a later one has replaced it.</summary>
    internal void RollBack(ClientSave refused, ClientSave? before)
    {
        if (GetClientSaveData(refused._type) != refused)
        {
            return;
        }

        if (before is null)
        {
            RemoveClientSave(refused._type);
        }
        else
        {
            SetClientSave(before);
        }
    }

    // ---- Values with a meaning of their own

    /// <summary>The player has bought ad removal.</summary>
    public bool IsNoAds => IsClientSave(ClientSave.eType.NoAds);

    /// <summary>No advertisement is shown between battles unless the player asks for it.</summary>
    public bool IsNoAutoAds => IsNoAds || IsClientSave(ClientSave.eType.NoAutoAds);

    /// <summary>The stories that the player has seen.</summary>
    public List<int> GetAllScenario() => [.. _clientSave.Keys.Where(static type => (ClientSave.eType)type
        is (>= ClientSave.eType.WorldScenario and <= ClientSave.eType.WorldScenario_Max)
        or (>= ClientSave.eType.StageScenario and <= ClientSave.eType.StageScenario_Max)
        or (>= ClientSave.eType.ClearWorldScenario and <= ClientSave.eType.ClearWorldScenario_Max))];

    public List<int> GetStageRandomRewardDouble() =>
        ParseStageRandomRewardDouble(GetClientSave(ClientSave.eType.StageRandomRewardDouble));

    public static List<int> ParseStageRandomRewardDouble(string text) => [.. Util.GetSplitList<int>(text).Distinct()];

    /// <summary>Local only: the server sets its own copy.</summary>
    public void SetClientSaveStageRandomRewardDouble(int randomRewardType) => SetClientSave(new ClientSave
    {
        _type = (int)ClientSave.eType.StageRandomRewardDouble,
        _value = string.Join(',', GetStageRandomRewardDouble().Append(randomRewardType).Distinct()),
    });
}
