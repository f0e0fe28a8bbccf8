using System.Diagnostics;
using Brimoth.Engine;

namespace Brimoth.Game.Tests;

public sealed class StartTests
{
    [Fact]
    public async Task Walk()
    {
        var folder = Directory.CreateTempSubdirectory("brimoth-start").FullName;
        using var server = await ServerProcess.Start(Path.Combine(folder, "server"), TestGame.Content);
        using var app = new App(new AppOptions { DataFolder = folder, Seed = 1 });
        var player = new Driver(app) { WaitsForOutside = () => true };
        var clock = Stopwatch.StartNew();
        StartWatch.Began = s => Console.WriteLine($"{clock.ElapsedMilliseconds} ==== {s}");
        GameStart.Play(app, new GameOptions { ContentFolder = TestGame.Content, ServerAddress = server.Address });
        player.StepUntil(() => player.Find("Msg_MsgBox_Two/Yes") is not null, "asks for patch");
        player.Step(40);
        player.Press("Msg_MsgBox_Two/Yes");
        player.StepUntil(() => app.Scenes.Current == "Main", "main");
        player.Step(100);
        Console.WriteLine(Driver.Describe(app));
    }
}
