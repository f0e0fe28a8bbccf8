/*
 * Checks the JSON that client and server exchange: the records of the calls must survive being
 * written and read again, and lists, dates, tuples and infinities must take the expected form.
 * Calls finds the call types by reflection, so a new concrete subclass of WWWData is tested
 * without being listed. Fill puts content into those records first, as empty ones would have
 * little to lose. The last test goes one layer up, to the envelope that carries a request's JSON
 * as text together with the request key.
 */
using System.Reflection;
using System.Text;
using System.Text.Json;

namespace Brimoth.Game.Tests;

public sealed class WireJsonTests
{
    public static TheoryData<Type> Calls =>
        [.. typeof(WWWData).Assembly.GetTypes().Where(t => t.IsSubclassOf(typeof(WWWData)) && !t.IsAbstract)];

    [Theory]
    [MemberData(nameof(Calls))]
    public void Both_records_of_a_call_can_travel(Type call)
    {
        // Climbs to the nearest generic base type, whose type arguments are the record types. A
        // call without a generic base would run past object to null and fail here with an
        // exception.
        var records = call;
        while (!records.IsGenericType)
        {
            records = records.BaseType!;
        }

        foreach (var type in records.GetGenericArguments())
        {
            var record = Activator.CreateInstance(type)!;
            // Depth 3 creates three levels of nested records; the fields of the third level stay
            // as its constructor left them.
            Fill(record, 3);
            var text = WireJson.WriteText(record);
            // Comparing the two texts needs no equality on the records themselves.
            Assert.Equal(text, WireJson.WriteText(WireJson.Read(Encoding.UTF8.GetBytes(text), type)));

            // What the client derives must not travel, or one side's result overwrites the other's.
            using var json = JsonDocument.Parse(text);
            // GetField with a name alone finds public fields, so a JSON member that comes from a
            // property fails the test.
            Assert.DoesNotContain(json.RootElement.EnumerateObject(), member => type.GetField(member.Name) is null);
        }
    }

    [Theory]
    [InlineData("{}", 0)]
    [InlineData("""{"_items":[{"_designId":5,"_unknown":{}}]}""", 1)]
    public void A_list_left_out_is_empty(string text, int count)
    {
        var answer = WireJson.Read<GetItemsAck>(text);
        // The second text also holds an unknown member, which must be skipped without an error. A
        // missing _User still yields a record with id 0, while a missing _blockChatInfo stays
        // null.
        Assert.Equal(count, answer._items.Count);
        Assert.Equal(0, answer._User._id);
        Assert.Null(answer._blockChatInfo);
    }

    [Theory]
    [InlineData("2024-03-05T07:08:09")]
    [InlineData("2024-03-05T07:08:09Z")]
    [InlineData("2024-03-05T07:08:09.000+09:00")]
    public void Dates_stay_as_they_are_written_whatever_the_zone(string date)
    {
        var answer = WireJson.Read<AckParam>($$"""{"_time":"{{date}}"}""");
        // The offset is dropped and not applied: 07:08:09+09:00 would be 22:08:09 of the day
        // before in UTC, yet 07:08:09 is expected.
        Assert.Equal(new DateTime(2024, 3, 5, 7, 8, 9), answer._time);
        // DateTime equality ignores the kind, so it needs its own check.
        Assert.Equal(DateTimeKind.Unspecified, answer._time.Kind);
        Assert.Contains("\"_time\":\"2024-03-05T07:08:09\"", WireJson.WriteText(answer));
    }

    [Fact]
    public void Members_travel_in_the_form_of_the_protocol()
    {
        var feed = WireJson.WriteText(new AddAltarExpReq { _addItems = [(7, 30)] });
        // Tuple element names do not exist at run time, so the fields travel as Item1 and Item2.
        Assert.Contains("""_addItems":[{"Item1":7,"Item2":30}]""", feed);
        Assert.Contains("\"_ePlatForm\":1", feed);

        var stone = WireJson.WriteText(new SoulStone { _idx = 1, _depthIndex = 5, _positionUpdate = true });
        // Equality with the whole text shows that _depthIndex and _positionUpdate are left out
        // although both are set.
        Assert.Equal("""{"_idx":1,"_designId":0,"_posX":0,"_posY":0}""", stone);

        // JSON has no number for infinity, so the test asks for a correct round trip and not for a
        // certain spelling.
        var score = WireJson.WriteText(new FinishBattleReq { _score = double.PositiveInfinity });
        Assert.Equal(double.PositiveInfinity, WireJson.Read<FinishBattleReq>(score)._score);
    }

    [Fact]
    public void An_envelope_holds_the_request_as_text_and_no_key_before_the_login()
    {
        // Quotes, a line break and a letter outside ASCII have to survive two layers of escaping,
        // the record's own and the envelope's.
        var record = WireJson.Write(new ChangeNameReq { _userName = "\"Zoë\"\n" });
        var first = Encoding.UTF8.GetString(Envelope.Write(record, ""));
        Assert.StartsWith("{\"inputParam\":\"{", first);
        Assert.DoesNotContain("requestKey", first);

        var envelope = Envelope.Read(Envelope.Write(record, "k1"));
        Assert.Equal("k1", envelope.RequestKey);
        Assert.Equal("\"Zoë\"\n", WireJson.Read<ChangeNameReq>(envelope.InputParam)._userName);
        Assert.ThrowsAny<JsonException>(() => Envelope.Read("{\"inputParam\":5}"u8));
        Assert.ThrowsAny<JsonException>(() => Envelope.Read("[]"u8));
    }

    /// <summary>Puts something into every list and every absent record, some levels deep.</summary>
    private static void Fill(object record, int depth)
    {
        // Ends the recursion, which would not stop by itself for a record type that contains
        // itself.
        if (depth == 0)
        {
            return;
        }

        foreach (var field in record.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
        {
            var type = field.FieldType;
            if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
            {
                var list = (System.Collections.IList)Activator.CreateInstance(type)!;
                list.Add(Make(type.GetGenericArguments()[0]));
                field.SetValue(record, list);
            }
            else if (type is { IsClass: true, IsAbstract: false } && !type.IsGenericType && type != typeof(string))
            {
                // This replaces a record that the constructor has already made, too. Numbers and
                // plain strings outside lists keep their initial values.
                field.SetValue(record, Make(type));
            }
        }

        object Make(Type type)
        {
            if (type == typeof(string))
            {
                // String has no parameterless constructor, so Activator could not create one.
                return "text";
            }

            var value = Activator.CreateInstance(type)!;
            if (type.IsClass)
            {
                Fill(value, depth - 1);
            }

            return value;
        }
    }
}
