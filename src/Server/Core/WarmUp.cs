namespace Brimoth.GameServer;

/// <summary>
/// Runs a login against an in-memory database while the game's window opens, so that its code is JIT-compiled before the
/// player has to wait for it.
/// </summary>
internal static class WarmUp
{
    public static async Task Run(ServerOptions options, Definitions definitions, Task tables)
    {
        try
        {
            await LogIn(options, definitions, tables);
        }
        catch (Exception exception)
        {
            ServerLog.Line($"The login warm-up failed: {exception}");
        }
    }

    private static async Task LogIn(ServerOptions options, Definitions definitions, Task tables)
    {
        var codec = new MessageHelper(CodecSettings.Of(options.Codec ?? options.Data));
        using var accounts = new Database(":memory:");

        // The second time the account is read from the database, as it is every day.
        for (var day = 0; day < 2; day++)
        {
            var service = new GameService(options, accounts, definitions, tables);
            var login = await Send<ConnectAck>(service, new ConnectReq { _userKey = nameof(WarmUp) }, "");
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
