using System.Text;
using System.Text.Json;
using System.Xml.Linq;
using Brimoth.Engine;

namespace Brimoth.GameServer;

/// <summary>The files by which a client learns, before its first call, where everything is and how to behave.</summary>
public sealed class ConfigFiles(string address, string patchFolder)
{
    /// <summary>Below the address; the bundles lie in <see cref="BundlePath"/> under it.</summary>
    public const string PatchPath = "patch/";

    public const string BundlePath = "bundles/";

    public byte[] Environment { get; } = File("Environment", new()
    {
        ["PATCH_BASE_URL"] = address + PatchPath,
        ["PATH_ANDROID"] = BundlePath,
        ["PATH_MANIFEST_ANDROID"] = "manifest.json",
        ["LOCAL_RESOURCE_USE"] = "0",
        ["CLIENT_LOG_FLAG"] = "1",
        ["SERVICE_POLICY_VERSION"] = "1",
        ["SERVERTIME_ENABLE"] = "1",
        ["COUPON_ENABLE"] = "1",
        ["REMOVE_DOWNLOADTEXTURE_TERM"] = "86400",
        ["EU_GDPR_CONSENT"] = "0",
    });

    public byte[] Connection { get; } = File("Name", new()
    {
        ["HTTPS"] = "0",
        ["DEFAULT_IP"] = "127.0.0.1:{0}/",
        ["DEFAULT_PORT"] = Port(address),
        ["PING_IP"] = "http://127.0.0.1:{0}/ping",
        ["PING_PORT"] = Port(address),
        ["PING_CHECKER"] = $"1,{address}ping,5,10,2,2,1",
        ["IS_ADD_GAME_SERVER_URL"] = "0",
        ["SOCKET_IO_CHAT_FLAG"] = "1",
        ["SOCKET_IO_CHAT_IP"] = address.TrimEnd('/'),
        ["SOCKET_IO_CHAT_IP_CHOICE"] = "0",
        ["SOCKET_IO_CHAT_NAMESPACE"] = ChatSocket.Namespace,
        ["SOCKET_IO_CHAT_JOINBYTOUCH_FLAG"] = "0",
    });

    /// <summary>This server overrides nothing, and says so: a file that is missing would cost each start a failure.</summary>
    public byte[] PartialConnection { get; } = File("Name", []);

    /// <summary>Read anew each time: the bundles may have been built again.</summary>
    public byte[] Checksums()
    {
        var rows = new List<XElement>();
        var manifest = Path.Combine(patchFolder, "manifest.json");
        if (System.IO.File.Exists(manifest))
        {
            using var file = System.IO.File.OpenRead(manifest);
            var list = JsonSerializer.Deserialize<BundleList>(file, JsonSerializerOptions.Web);
            rows.AddRange(list!.Bundles.Select(b => new XElement("Bundle",
                new XAttribute("platform", 1),
                new XAttribute("Key", Path.GetFileNameWithoutExtension(b.Name)),
                new XAttribute("Value", b.Crc))));
        }

        return Bytes(rows);
    }

    private static string Port(string address) => $"{new Uri(address).Port}";

    private static byte[] File(string key, Dictionary<string, string> values) =>
        Bytes(values.Select(v => new XElement("Row", new XAttribute(key, v.Key), new XAttribute("Value", v.Value))));

    private static byte[] Bytes(IEnumerable<XElement> rows) => Encoding.UTF8.GetBytes(new XElement("Root", rows).ToString());
}
