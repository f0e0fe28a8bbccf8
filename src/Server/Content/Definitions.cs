using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Brimoth.GameServer;

/// <summary>
/// What the server alone decides: offers, events, notices, mails, coupons, other players and guilds. JSON files beside the
/// tables; a file that changes is read again.
/// </summary>
public sealed class Definitions(string folder, string host)
{
    private const int RecheckMs = 1000;

    private static readonly JsonSerializerOptions Options = new(WireJson.Options)
    {
        TypeInfoResolver = JsonTypeInfoResolver.Combine(WireJson.Options.TypeInfoResolver, new DefaultJsonTypeInfoResolver()),
        PropertyNameCaseInsensitive = true,
        IgnoreReadOnlyProperties = false,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
    };

    private readonly Lock _gate = new();
    private readonly Dictionary<string, (DateTime Time, long Checked, object Value)> _files = [];

    public ServerLists Lists => Read<ServerLists>("server.json");

    public List<OtherPlayer> Players => Read<List<OtherPlayer>>("players.json");

    public GuildLists Guilds => Read<GuildLists>("guilds.json");

    public ChatLists Chat => Read<ChatLists>("chat.json");

    public List<GachaGroup> Offers => Read<List<GachaGroup>>("gacha.json", GachaGroup.LinkSteps);

    public List<EventDefinition> Events => Read<List<EventDefinition>>("events.json");

    /// <summary>One of <see cref="Players"/>, nobody's account.</summary>
    public bool IsMadeUp(int playerId) => Players.Exists(player => player.Id == playerId);

    /// <summary>Looks at the file's time at most once a second. A file that can't be read leaves what was there before.</summary>
    private T Read<T>(string name, Action<T>? prepare = null) where T : class, new()
    {
        lock (_gate)
        {
            var known = _files.TryGetValue(name, out var file);
            if (known && Environment.TickCount64 - file.Checked < RecheckMs)
            {
                return (T)file.Value;
            }

            var path = Path.Combine(folder, name);
            var time = File.GetLastWriteTimeUtc(path);
            var value = file.Value as T ?? new T();
            if ((!known || time != file.Time) && File.Exists(path))
            {
                try
                {
                    var text = File.ReadAllText(path).Replace("{host}", host, StringComparison.Ordinal);
                    var read = JsonSerializer.Deserialize<T>(text, Options) ?? value;
                    prepare?.Invoke(read);
                    value = read;
                }
                catch (Exception exception)
                {
                    ServerLog.Line($"{name} is left as it was: {exception.Message}");
                }
            }

            _files[name] = (time, Environment.TickCount64, value);
            return value;
        }
    }
}
