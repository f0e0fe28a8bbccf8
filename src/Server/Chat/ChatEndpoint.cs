/*
 * Serves the chat's HTTP requests and keeps the table of live sessions. A request without a sid
 * opens a session, and one with a sid must name a session in the table. From there a WebSocket
 * runs the session, a GET polls it and a POST feeds it. A session leaves the table when its Closed
 * token fires or when a newcomer needs its place.
 */
using System.Collections.Concurrent;
using System.Text;

namespace Brimoth.GameServer;

/// <summary>The HTTP requests of Engine.IO: handshake, polling and the upgrade to a WebSocket.</summary>
internal sealed class ChatEndpoint(ChatRoom room, CancellationToken stopping)
{
    public const string Path = "socket.io";

    private const int MaxSessions = 1000;

    private readonly ConcurrentDictionary<string, EngineIoSession> _sessions = [];

    public async Task Handle(HttpContext context)
    {
        var (request, isWebSocket) = (context.Request, context.WebSockets.IsWebSocketRequest);
        string? id = request.Query["sid"];
        // Open stands last, so a request with the wrong version or transport creates no session.
        if (request.Query["EIO"] != "4" || request.Query["transport"] != (isWebSocket ? "websocket" : "polling")
            || (id is null ? Open(request, isWebSocket) : _sessions.GetValueOrDefault(id)) is not { } session)
        {
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
        }
        else if (isWebSocket)
        {
            using var socket = await context.WebSockets.AcceptWebSocketAsync();
            await session.Run(socket, isUpgrade: id is not null);
        }
        else if (HttpMethods.IsGet(request.Method))
        {
            await Answer(context, await session.Poll(context.RequestAborted));
        }
        else
        {
            await TakePost(context, session);
        }
    }

    private static async Task TakePost(HttpContext context, EngineIoSession session)
    {
        // The extra byte tells a full body from one too long: 16384 bytes pass, 16385 end the
        // session.
        var body = new byte[EngineIoSession.MaxPayload + 1];
        var length = await context.Request.Body.ReadAtLeastAsync(body, body.Length, throwOnEndOfStream: false, context.RequestAborted);
        if (length > EngineIoSession.MaxPayload)
        {
            session.Dispose();
            context.Response.StatusCode = StatusCodes.Status413PayloadTooLarge;
            return;
        }

        await session.Take(Encoding.UTF8.GetString(body, 0, length));
        await Answer(context, "ok");
    }

    private static Task Answer(HttpContext context, string text)
    {
        context.Response.ContentType = "text/plain; charset=UTF-8";
        return context.Response.WriteAsync(text);
    }

    private EngineIoSession? Open(HttpRequest request, bool isWebSocket)
    {
        if (!HttpMethods.IsGet(request.Method) || (_sessions.Count >= MaxSessions && !TryMakeRoom()))
        {
            return null;
        }

        var session = new EngineIoSession(canUpgrade: !isWebSocket, stopping);
        _sessions[session.Id] = session;
        ChatSocket.Attach(session, room);
        // Registered after the session is in the table: if the token has already fired, the
        // callback runs at once and must find the entry to remove.
        session.Closed.Register(() =>
        {
            _sessions.TryRemove(session.Id, out _);
            session.Dispose();
        });
        return session;
    }

    /// <summary>Closes the oldest session in which nobody has signed in.</summary>
    private bool TryMakeRoom()
    {
        // Signed-in sessions are never chosen; if there are no others, the newcomer is refused.
        var oldest = _sessions.Values.Where(static session => session.IsStranger).MinBy(static session => session.OpenedAt);
        if (oldest is null)
        {
            return false;
        }

        // Removed here as well, because Dispose cancels asynchronously and the callback may free
        // the place only later.
        _sessions.TryRemove(oldest.Id, out _);
        oldest.Dispose();
        return true;
    }
}
