/*
 * Plays the game against a server through the helpers inherited from RealGame and disturbs it from
 * outside: with a second client, by killing the server, or by halving saved files. Each test then
 * plays on and reads the name or the id in Global to see whether the account has survived.
 * OtherDevice sends its calls to the same server over HTTP, with the codec settings found in the
 * game's folder and a request key of its own, which it gets by connecting in its constructor.
 */
namespace Brimoth.Game.Tests;

/// <summary>What can befall an account while it is played: other clients, dying servers, damaged files, wrong clocks.</summary>
public sealed class AccountFaultTests : RealGame
{
    [Theory]
    [InlineData("player's state")]
    [InlineData("")]
    public void Who_opens_the_account_elsewhere_takes_it_along_and_can_take_it_back(string step)
    {
        OtherDevice? other = null;
        StartWatch.Began = began =>
        {
            // The step's text chooses the moment of the takeover. The null check keeps it to one
            // device, even if the same step begins again during the second login.
            if (began == step && other is null)
            {
                other = new OtherDevice(_folder, _server.Running!.Address);
                other.Call<ChangeNameAck>(new ChangeNameReq { _userName = "Zephrin" });
            }
        };

        // The first call that follows is refused.
        Until(() => other is not null && Box is not null, "the box", PressOn);
        Assert.Equal(Texts.Get(WebConnector.CHECK_REQUESTKEY_DEVICE_LANG_ID), Box);
        // The other device still holds the valid key, so its call succeeds while the game has been
        // refused.
        other!.Call<GetItemsAck>(new GetItemsReq());
        Until(() => _app.Scenes.Current == SceneNames.Title, "the title scene", PressOn);

        Arrive();
        Assert.Equal("Zephrin", Global.Instance._User._name);
        // Arriving again has given the game a new key. Now the other device is the one that gets
        // STATE_CHECK_BLOCK.
        other.Call<AckParam>(new GetItemsReq(), WWWData.STATE.STATE_CHECK_BLOCK);
        Assert.Empty(_log.Errors);
    }

    [Fact]
    public void A_server_that_dies_in_the_main_scene_comes_back()
    {
        Arrive();
        DismissGreetings();
        KillServer();
        Rename("Quillon");
        // The renaming is requested after the server was killed, so the new name can appear only
        // once a server answers again. No message box may be left over from that.
        Until(() => Global.Instance._User._name == "Quillon", "the new name");
        Assert.Null(Box);
    }

    /// <summary>Files that a crash or a bad disk has cut short.</summary>
    [Fact]
    public void Half_written_files_lose_no_account()
    {
        Arrive();
        var user = Global.Instance._User._id;
        // Without this check, two ids that were both unset would pass the comparison at the end.
        Assert.NotEqual(0, user);
        Close();
        foreach (var file in (string[])["preferences.json", "install-id", "server/codec.json"])
        {
            using var stream = File.OpenWrite(Path.Combine(_folder, file));
            // OpenWrite keeps the existing content, so this cuts the file: 101 bytes become 50.
            // The game has to be closed before and opened again afterwards, so that it meets the
            // damage while starting.
            stream.SetLength(stream.Length / 2);
        }

        Open();
        Arrive();
        Assert.Equal(user, Global.Instance._User._id);
    }

    private void Rename(string name)
    {
        _player.Step(30);
        _player.Press("TopCharacterInfo/CreateName");
        _player.Step(30);
        _player.Press("NameInput/Input");
        _player.Type(name);
        _player.Press("NameInput/OK");
    }

    /// <summary>The same player with another machine, on the same server.</summary>
    private sealed class OtherDevice
    {
        private static readonly HttpClient Http = new();

        private readonly string _address;
        private readonly MessageHelper _codec;
        /// <summary>
        /// Still empty while the constructor makes its first call. The answer to that ConnectReq
        /// supplies the key for all later calls, so _codec and _address must be set before it.
        /// </summary>
        private readonly string _key = "";

        public OtherDevice(string folder, string address)
        {
            _codec = new(CodecSettings.Of(Path.Combine(folder, "server")));
            _address = address;
            _key = Call<ConnectAck>(new ConnectReq { _userKey = Global.LoginID })._requestKey;
        }

        public T Call<T>(ReqParam request, WWWData.STATE expected = WWWData.STATE.STATE_SUCCESS) where T : AckParam
        {
            // The path comes from the type's name without its last three letters: ChangeNameReq
            // goes to api/ChangeName/. The address must therefore end with a slash, and the
            // request type's name with "Req".
            var body = _codec.MakeMessage(Envelope.Write(WireJson.Write(request), _key), compress: false);
            var name = request.GetType().Name[..^"Req".Length];
            using var answer = Http.PostAsync($"{_address}api/{name}/", new ByteArrayContent(body)).GetAwaiter().GetResult();
            var ack = WireJson.Read<T>(_codec.GetMessage(answer.Content.ReadAsByteArrayAsync().GetAwaiter().GetResult()).Text);
            // Each call is a check as well: an answer with another state than the expected one
            // fails the test.
            Assert.Equal(expected, ack._result);
            return ack;
        }
    }
}
