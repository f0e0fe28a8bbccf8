/*
 * Checks the chat over real connections to a running server process, which one test kills and
 * starts again. The game's side is followed through ChatManager while Until keeps waiting, and a
 * plain HTTP client then plays a stranger with a wrong key. The stranger runs as a task, and his
 * failed assertions surface through its Exception.
 */
using System.Net;

namespace Brimoth.Game.Tests;

/// <summary>The chat over real sockets, against the server's process.</summary>
public sealed class ChatWireTests : RealGame
{
    private static ChatManager Chat => ChatManager.Instance;

    [Fact]
    public void Lines_come_also_after_the_server_was_killed_and_strangers_stay_out()
    {
        Arrive();
        Until(() => Chat.GetLines(ChatRules.NormalTab).Count() > 2, "the history is there", PressOn);
        var lines = Chat.GetLines(ChatRules.NormalTab).Count();

        KillServer();
        Until(() => !Chat.IsConnect(), "the loss is noticed", PressOn);
        _ = _server.Find();
        Until(Chat.IsConnect, "the chat is back", PressOn);
        Chat.MoveChannel("7");
        Until(() => Chat._chatChannel == "7", "the channel is joined", PressOn);
        // Only the notice of the new channel is added: the history that comes with the new
        // connection must not be stored twice.
        Assert.Equal(lines + 1, Chat.GetLines(ChatRules.NormalTab).Count());
        Assert.DoesNotContain(_log.All, line => line.Contains(WebConnector.Instance._requestKey, StringComparison.Ordinal));

        var stranger = Task.Run(() => PollAsStranger(_server.Running!.Address));
        Until(() => stranger.IsCompleted, "the stranger has tried");
        Assert.Null(stranger.Exception);
    }

    private static async Task PollAsStranger(string address)
    {
        using var http = new HttpClient();
        var url = $"{address}socket.io/?EIO=4&transport=polling";
        // The first answer is the handshake, a packet digit followed by JSON; the digit is cut off
        // to read the session id that later requests must carry.
        url += $"&sid={System.Text.Json.JsonElement.Parse((await http.GetStringAsync(url))[1..]).GetProperty("sid")}";
        await http.PostAsync(url, new StringContent("""40/chat,{"requestKey":"guessed"}"""));
        // In the Socket.IO protocol 40 asks to join a namespace and 44 is its refusal.
        Assert.StartsWith("44/chat,", await http.GetStringAsync(url));
        Assert.Equal(HttpStatusCode.RequestEntityTooLarge, (await http.PostAsync(url, new StringContent(new string('4', 100_000)))).StatusCode);
    }
}
