using System.Text;
using System.Text.Json;

namespace Brimoth.Harness;

/// <summary>All that a player owned at a moment of a run, in a file: for fights that need a grown account.</summary>
public sealed record SavedAccount(DateTime Time, double Power, Dictionary<string, string> Records)
{
    public static SavedAccount Of(HeadlessGame game) => new(game.Now, Advance.Power, game.OnServer(
        call => call.Account.StoredRecords.ToDictionary(record => record.Key, record => Encoding.UTF8.GetString(record.Value))));

    public static SavedAccount Read(string file) => JsonSerializer.Deserialize<SavedAccount>(File.ReadAllText(file))!;

    public void Write(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, JsonSerializer.Serialize(this));
    }

    /// <summary>Gives all of it to the caller, who keeps his id.</summary>
    public void GiveTo(Call call)
    {
        call.Account.ReplaceRecords(Records.ToDictionary(record => record.Key, record => Encoding.UTF8.GetBytes(record.Value)));
        call.User._id = call.Account.Id;
    }
}
