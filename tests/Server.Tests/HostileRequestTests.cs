/*
 * Feeds the server altered, refused and unauthenticated requests and checks that it neither fails
 * nor changes the account by a refusal. For each rule a valid request becomes a JSON tree,
 * Variants swaps one node at a time, and each text is wrapped with the player's key and posted. A
 * refused coupon then makes the server reload the account, and Snapshot is compared across that
 * reload. One rich player goes through the whole list, so each rule meets the account as the
 * earlier rules left it, in a fixed order of names.
 */
using System.Collections;
using System.Net;
using System.Reflection;
using System.Text;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Brimoth.GameServer.Tests;

/// <summary>Every call, with each of its members in turn null, negative and overflowing.</summary>
public sealed partial class HostileRequestTests(RichServer rich) : IClassFixture<RichServer>
{
    /// <summary>
    /// Kept as JSON text because no single integer type holds them: the fourth is the largest long,
    /// and the last fits only a double.
    /// </summary>
    private static readonly string[] Numbers = ["-1", "-2147483648", "2147483647", "9223372036854775807", "1.7e308"];
    /// <summary>
    /// Sample and Variants skip these names at every depth, so a nested member that shares such a
    /// name is left alone too.
    /// </summary>
    private static readonly HashSet<string> CommonMembers = [.. typeof(ReqParam).GetFields().Select(field => field.Name)];

    /// <summary>Without those that end the session, and the developer's, which may do anything.</summary>
    private static IEnumerable<Rule> Rules => Rule.All
        .Where(rule => rule is not (Connect or ResetAccount) && !rule.Name.StartsWith("Test", StringComparison.Ordinal))
        .OrderBy(rule => rule.Name, StringComparer.Ordinal);

    [Fact]
    public async Task No_request_throws_makes_a_negative_count_or_changes_anything_when_it_is_refused()
    {
        var player = rich.LoginRich();
        foreach (var rule in Rules)
        {
            var request = JsonNode.Parse(WireJson.Write(GrowthTests.Requests.GetValueOrDefault(rule.Name) ?? Sample(rule.Request)))!;
            // The list is finished, and each node put back, before the untouched request is
            // written, which therefore goes last.
            foreach (var text in Variants(request, request).ToList().Append(request.ToJsonString()))
            {
                var body = rich.Server.Codec.MakeMessage(Envelope.Write(Encoding.UTF8.GetBytes(text), player.Key), compress: false);
                var answer = await player.Post(rule.Name, body);
                // A refusal is a valid answer here; only STATE_ERROR fails, and the message then
                // shows the text that caused it.
                Assert.False(player.Read<AckParam>(answer, null)._result == WWWData.STATE.STATE_ERROR, $"{text}\n{rich.Server.Log}");
                Assert.DoesNotMatch(BadNumber(), Encoding.UTF8.GetString(rich.Server.Codec.GetMessage(answer).Text));
            }

            // A refusal reloads the account from its file: what differs afterwards was changed by it, or never stored.
            var before = await Snapshot(player);
            player.Call<AckParam>(new UseCouponReq { Code = "nope" }, WWWData.STATE.STATE_COUPON_INVALID_CODE);
            Assert.Equal(before, await Snapshot(player));
            Assert.DoesNotMatch(BadNumber(), before);
        }
    }

    [Fact]
    public async Task A_refusal_takes_back_the_steps_that_went_before_it()
    {
        var player = rich.Server.Login();
        var before = await Snapshot(player);
        player.Call<AckParam>(new UpUpgradeReq { _data = new() { _designId = 1, _slot = 1, _level = 200 } },
            OutOfStep);
        Assert.Equal(before, await Snapshot(player));
    }

    [Fact]
    public async Task Strangers_neither_move_the_clock_nor_keep_players_out_of_the_chat()
    {
        var (http, address) = (rich.Server.Http, rich.Server.Address);
        using var anHour = new StringContent("3600");
        Assert.Equal(HttpStatusCode.Forbidden, (await http.PostAsync($"{address}clock", anHour)).StatusCode);

        var handshake = $"{address}socket.io/?EIO=4&transport=polling";
        // These handshakes are opened and not continued. The next one must still be given a
        // session id.
        await Parallel.ForAsync(0, 1000, async (_, stop) => await http.GetStringAsync(handshake, stop));
        Assert.Contains("sid", await http.GetStringAsync(handshake));
    }

    /// <summary>A record of ones, with one entry in each list.</summary>
    private static object Sample(Type type)
    {
        if (type == typeof(string) || type.IsPrimitive)
        {
            return Convert.ChangeType(1, type, null);
        }

        // An enum comes through here as zero, since IsPrimitive is false for it.
        var record = Activator.CreateInstance(type)!;
        if (record is IList list)
        {
            list.Add(Sample(type.GetGenericArguments()[0]));
        }

        // An enum's raw value counts as a public instance field, so enums are left out of the
        // descent.
        foreach (var field in type.IsEnum ? [] : type.GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            if (!CommonMembers.Contains(field.Name))
            {
                field.SetValue(record, Sample(field.FieldType));
            }
        }

        return record;
    }

    /// <summary>The whole request as text, once for each hostile value in each place below the node.</summary>
    private static IEnumerable<string> Variants(JsonNode request, JsonNode node)
    {
        var children = node switch
        {
            JsonObject record => record.Where(member => !CommonMembers.Contains(member.Key)).Select(member => member.Value),
            JsonArray list => list,
            _ => [],
        };
        // Nulls have no node and are passed over. The copy is needed because the loop replaces
        // entries of the collection it walks.
        foreach (var child in children.OfType<JsonNode>().ToList())
        {
            // Read while the child is still attached: once replaced, it has no parent to give its
            // name or index.
            var index = node is JsonObject record ? record.IndexOf(child.GetPropertyName()) : child.GetElementIndex();
            // For {"a":1,"b":"x"} this yields six texts: five for the number and one null for the
            // string.
            foreach (var value in child.GetValueKind() == System.Text.Json.JsonValueKind.Number ? Numbers : ["null"])
            {
                node[index] = JsonNode.Parse(value);
                yield return request.ToJsonString();
            }

            // Put back before descending, so that each text differs from the request in one place
            // only.
            node[index] = child;
            foreach (var text in Variants(request, child))
            {
                yield return text;
            }
        }
    }

    private async Task<string> Snapshot(Player player)
    {
        var data = await player.Send(new GetGameDataReq { _protocols = [.. WWWGameDataLoader.Batches.SelectMany(batch => batch)] }, 0);
        var mails = await player.Send(new GetStorageReq(), 0);
        // Times are cut out so that snapshots taken at different moments can be equal.
        return Time().Replace(Records(data) + Records(mails), "");

        // Each loaded family is an answer record, whose common members are not the account's.
        string Records(byte[] body)
        {
            var answer = JsonNode.Parse(rich.Server.Codec.GetMessage(body).Text)!.AsObject();
            foreach (var family in answer.Select(member => member.Value).OfType<JsonObject>())
            {
                Array.ForEach(typeof(AckParam).GetFields(), field => family.Remove(field.Name));
            }

            return answer.ToJsonString();
        }
    }

    /// <summary>
    /// The optional quote also catches numbers written as strings: both "_count":-3 and "_exp":"-3"
    /// match.
    /// </summary>
    [GeneratedRegex("\"_(count|exp|level)\":\"?-|Infinity|NaN")]
    private static partial Regex BadNumber();

    [GeneratedRegex(@"\d{4}-\d\d-\d\dT[\d:.]+")]
    private static partial Regex Time();
}
