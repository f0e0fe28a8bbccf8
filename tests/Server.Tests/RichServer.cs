namespace Brimoth.GameServer.Tests;

/// <summary>A server with the content that players get.</summary>
public sealed class RichServer : IDisposable
{
    private const int Pet = 3101;
    private const int SkillBook = 5002;

    /// <summary>Tests look up rows in the tables that the server has.</summary>
    static RichServer()
    {
        using var bundle = Engine.Bundle.Open(Path.Combine(Server.RealContent, "patch", "xmlconvert.zip"));
        TableManager.Instance.LoadData(bundle.LoadAll<Engine.TextAsset>());
    }

    public Server Server { get; } = new(isRealContent: true);

    /// <summary>A new player who has opened every feature and can afford anything.</summary>
    public Player LoginRich()
    {
        var player = Server.Login();
        player.Enrich();
        player.ClearWorlds(1, 2, 3, 4, 5, BossWorld);
        foreach (var item in Enumerable.Range(FirstWeapon, 5).Concat(Enumerable.Range(Herbs, 5)).Concat([WolfsTooth, Pet, SkillBook]))
        {
            player.Give(item, 100);
        }

        return player;
    }

    public void Dispose() => Server.Dispose();
}
