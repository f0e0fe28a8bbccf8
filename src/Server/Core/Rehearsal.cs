namespace Brimoth.GameServer;

/// <summary>
/// Plays a login with an account in memory while the game's window opens: what it runs is compiled then, and not while the
/// player waits.
/// </summary>
internal static class Rehearsal
{
    public static async Task Play(ServerOptions options, Definitions definitions, Task tables)
    {
        try
        {
            await LogIn(options, definitions, tables);
        }
        catch (Exception exception)
        {
            ServerLog.Line($"The login rehearsal failed: {exception}");
        }
    }

    private static async Task LogIn(ServerOptions options, Definitions definitions, Task tables)
    {
        var codec = new MessageHelper(CodecSettings.Of(options.Data));
        using var accounts = new Database(":memory:");

        // The second time the account is read from the database, as it is every day.
        for (var day = 0; day < 2; day++)
        {
            var service = new GameService(options, accounts, definitions, tables);
            var login = await Send<ConnectAck>(service, new ConnectReq { _userKey = nameof(Rehearsal) }, "");
            foreach (var batch in WWWGameDataLoader.Batches)
            {
                await Send<GetGameDataAck>(service, new GetGameDataReq { _protocols = [.. batch] }, login._requestKey);
            }
        }

        async Task<T> Send<T>(GameService service, ReqParam request, string key) where T : AckParam
        {
            var name = typeof(T).Name[..^"Ack".Length];
            var body = codec.MakeMessage(Envelope.Write(WireJson.Write(request), key), compress: false);
            return WireJson.Read<T>(codec.GetMessage(await service.Answer(name, body, 0)).Text);
        }
    }
}
