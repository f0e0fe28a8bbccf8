using System.Net.Http.Headers;

namespace Brimoth.GameServer.Tests;

/// <summary>A client that talks to the server as the game does: same records, same bodies, a number on each request.</summary>
public sealed class Player
{
    private readonly Server _server;
    private long _number;

    public Player(Server server, string id)
    {
        _server = server;
        Id = id;
        Connect();
    }

    public string Id { get; }

    public string Key { get; set; } = "";

    public ConnectAck Login { get; private set; } = null!;

    /// <summary>As the last answer brought it.</summary>
    public CUser User { get; private set; } = null!;

    public void Connect()
    {
        Login = Call<ConnectAck>(new ConnectReq { _userKey = Id });
        Key = Login._requestKey;
    }

    /// <summary>The answer, which must be a success unless another code is expected.</summary>
    public T Call<T>(ReqParam request, WWWData.STATE expected = WWWData.STATE.STATE_SUCCESS) where T : AckParam =>
        Read<T>(Send(request, ++_number).GetAwaiter().GetResult(), expected);

    public T Read<T>(byte[] body, WWWData.STATE? expected = WWWData.STATE.STATE_SUCCESS) where T : AckParam
    {
        var answer = WireJson.Read<T>(_server.Codec.GetMessage(body).Text);
        Assert.True(expected is null || expected == answer._result,
            $"{typeof(T).Name}: {answer._result} {answer._resultValue}\n{_server.Log}");
        if (answer._User._id > 0)
        {
            User = answer._User;
        }

        return answer;
    }

    /// <param name="call">For calls that share their request record.</param>
    public async Task<byte[]> Send(ReqParam request, long number, string? call = null)
    {
        var name = call ?? request.GetType().Name[..^"Req".Length];
        var body = _server.Codec.MakeMessage(Envelope.Write(WireJson.Write(request), Key), compress: false);
        return await Post(name, body, number);
    }

    public async Task<byte[]> Post(string call, byte[] body, long number = 0)
    {
        using var message =
            new HttpRequestMessage(HttpMethod.Post, $"{_server.Address}api/{call}/") { Content = new ByteArrayContent(body) };
        message.Content.Headers.ContentType = new MediaTypeHeaderValue("application/octet-stream");
        message.Headers.Add("Request-No", $"{number}");
        using var answer = await _server.Http.SendAsync(message);
        answer.EnsureSuccessStatusCode();
        return await answer.Content.ReadAsByteArrayAsync();
    }

    public void Give(int itemId, long count) => Call<TestAddItemAck>(new TestAddItemReq { _itemId = itemId, _itemCount = count });

    public void SetLevel(int level) => Call<TestTeamLevelUpAck>(new TestTeamLevelUpReq { _isLevel = true, _exp = level });

    /// <summary>The highest level, and plenty of every currency.</summary>
    public void Enrich()
    {
        Call<TestGoldAck>(new TestGoldReq());
        SetLevel(100);
    }

    /// <summary>Their first six stages, which is all of a normal world.</summary>
    public void ClearWorlds(params int[] worldIds) =>
        Array.ForEach(worldIds, world => Call<TestClearStageAck>(new TestClearStageReq { _worldId = world, _stage = 6 }));

    public long Count(int itemId) => Goods().GetValueOrDefault(itemId);

    /// <summary>All that lies in purse and bag, by its id.</summary>
    public Dictionary<int, long> Goods() =>
        Call<GetItemMoneysAck>(new GetItemMoneysReq())._list.Select(static item => (item._designId, item._count))
            .Concat(Call<GetItemsAck>(new GetItemsReq())._items.Select(static item => (item._designId, item._count)))
            .ToDictionary();

    /// <summary>What the mails of one kind bring, by its id.</summary>
    public Dictionary<int, long> Mailed(int mailId) => Sum(
        Call<GetStorageAck>(new GetStorageReq())._listData.Where(mail => mail._mailBoxId == mailId).Select(static mail => (mail._itemId, mail._count)));

    public static Dictionary<int, long> Sum(IEnumerable<(int Item, long Count)> goods) =>
        goods.GroupBy(static good => good.Item, static good => good.Count).ToDictionary(static item => item.Key, static item => item.Sum());
}
