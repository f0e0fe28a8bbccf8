/*
 * Turns the sources under server/ into the files of the server, keyed by output name. The
 * constructor reads or computes the JSON lists, reports the faulty ones and hands their written
 * texts to the TextBook. Make then puts the numbers in place of those texts and adds the other
 * files, and Check needs its result to look up the pictures that the lists name.
 */
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Brimoth.Pack;

/// <summary>
/// What only the server reads. Texts written out in its JSON files, as "@Pet summon", become text numbers; drawings become
/// PNG files.
/// </summary>
internal sealed partial class ServerFiles
{
    /// <summary>The fields of the lists that name a row.</summary>
    private static readonly Dictionary<string, string> Targets = new()
    {
        ["_itemId"] = "Item",
        ["_itemIds"] = "Item",
        ["_itemTypeList"] = "Item",
        ["_needItemTypeList"] = "Item",
        ["_rewardType"] = "Item",
        ["_mailId"] = "Mailbox",
        ["_mailboxId"] = "Mailbox",
    };

    private readonly Source _source;
    private readonly BuildCache _cache;
    private readonly Problems _problems;

    /// <summary>The lists in JSON, by file name; a script NAME.js makes a list as recipes make tables.</summary>
    private readonly Dictionary<string, string> _lists = [];

    public ServerFiles(Source source, TextBook texts, BuildCache cache, Problems problems)
    {
        (_source, _cache, _problems) = (source, cache, problems);
        // A faulty file is reported and stays out of _lists, and the loop goes on to the next.
        // Make then leaves it out and Check passes over it.
        foreach (var file in source.Under("server").Where(IsList))
        {
            try
            {
                var list = file.Extension == ".js" ? Compute(file) : file.Text;
                // Parsed only to provoke the JsonException: the text itself is kept, and Check can
                // parse it again without a catch.
                JsonNode.Parse(list);
                _lists[OutputName(file)] = list;
            }
            catch (JsonException e)
            {
                problems.Add(file, e);
            }
            catch (Exception e) when (Recipe.IsFault(e))
            {
                problems.Add(file, e, "the recipe fails: ");
            }
        }

        foreach (Match text in _lists.Values.SelectMany(list => WrittenText().Matches(list)))
        {
            texts.Add(text.Groups[1].Value);
        }
    }

    public Dictionary<string, byte[]> Make()
    {
        // Output names must differ here, since ToDictionary throws on a duplicate, as a.svg beside
        // a.png would give.
        var files = _source.Under("server").Where(file => !IsList(file))
            .ToDictionary(OutputName, file => file.Extension == ".svg" ? Pictures.Png(file, _cache, _problems) : file.Bytes);
        foreach (var (name, list) in _lists)
        {
            files[name] = Encoding.UTF8.GetBytes(WrittenText().Replace(list, text => $"\"{TextBook.Number(text.Groups[1].Value)}\""));
        }

        return files;
    }

    /// <summary>The rows and pictures that the lists name must be there.</summary>
    public void Check(Tables tables, IReadOnlyDictionary<string, byte[]> files)
    {
        foreach (var file in _source.Under("server").Where(IsList))
        {
            if (_lists.TryGetValue(OutputName(file), out var list))
            {
                foreach (var (value, table) in Named(JsonNode.Parse(list)).Where(n => !Exists($"{n.Value}", n.Table)))
                {
                    _problems.Add(file, $"{value.GetPath()} names {value}, which is no "
                        + (table.Length > 0 ? $"id of the table {table}." : "picture of server/."));
                }
            }
        }

        // An empty table means a picture: "{host}/img/a.png" loses its first 7 characters and is
        // looked up as "img/a.png". Otherwise "0" passes as no row, a table that is not in Names
        // is not checked, and "3,7" needs both rows.
        bool Exists(string name, string table) => table.Length == 0 ? files.ContainsKey(name["{host}/".Length..])
            : name == "0" || !tables.Names.Contains(table)
                || name.Split(',').All(id => tables.Get(table).Exists(row => row.GetValueOrDefault("id") == id));
    }

    /// <summary>Each with its table; pictures have none.</summary>
    private static IEnumerable<(JsonValue Value, string Table)> Named(JsonNode? node, string table = "") => node switch
    {
        JsonObject fields => fields.SelectMany(field => Named(field.Value, field.Key == "_characterId"
            ? (int?)fields["_type"] == 1 ? "Character" : "Item"
            : Targets.GetValueOrDefault(field.Key, ""))),
        JsonArray list => list.SelectMany(item => Named(item, table)),
        JsonValue value when table.Length > 0 || $"{value}".StartsWith("{host}/img/", StringComparison.Ordinal) => [(value, table)],
        _ => [],
    };

    private string Compute(SourceFile script)
    {
        // The script can do without common.js, which then counts as empty bytes. The cache is
        // given the recipe version, the path and the bytes of both scripts; anything else that
        // comes to shape the result must be passed to it too.
        var common = _source.Find("tables/common.js");
        return Encoding.UTF8.GetString(_cache.Get($"{Recipe.Version} {script.Path}", [common?.Bytes ?? [], script.Bytes],
            () => [new Entry(script.Path, Encoding.UTF8.GetBytes(Recipe.Json(common, script)))])[0].Bytes);
    }

    /// <summary>
    /// "server/shop/a.js" becomes "shop/a.json". The path must start with "server/", as that many
    /// characters are cut off unseen.
    /// </summary>
    private static string OutputName(SourceFile file) => Path.ChangeExtension(
        file.Path["server/".Length..], file.Extension switch { ".js" => ".json", ".svg" => ".png", var own => own });

    /// <summary>
    /// The constructor, Make and Check share this test, so that a file goes either through _lists
    /// or through the plain copy, not both.
    /// </summary>
    private static bool IsList(SourceFile file) => file.Extension is ".json" or ".js";

    [GeneratedRegex("\"@([^\"]+)\"")]
    private static partial Regex WrittenText();
}
