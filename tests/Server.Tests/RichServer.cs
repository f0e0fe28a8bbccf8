namespace Brimoth.GameServer.Tests;

/// <summary>A server with the content that players get, and a player who can afford anything on it.</summary>
public sealed class RichServer : IDisposable
{
    /// <summary>Tests look up rows in the tables that the server has.</summary>
    static RichServer()
    {
        using var bundle = Engine.Bundle.Open(Path.Combine(Server.RealContent, "patch", "xmlconvert.zip"));
        TableManager.Instance.LoadData(bundle.LoadAll<Engine.TextAsset>());
    }

    public RichServer()
    {
        Player = Server.Login();
        Player.Enrich();
        Player.ClearWorlds(1, 2, 3, 4, 5, BossWorld);
        foreach (var item in Enumerable.Range(1101, 5).Concat([211, 212, 213, 214, 215, 221, 3101, 5002]))
        {
            Player.Give(item, 100);
        }
    }

    public Server Server { get; } = new(isRealContent: true);

    public Player Player { get; }

    public void Dispose() => Server.Dispose();
}
