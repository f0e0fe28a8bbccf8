/*
 * Edits the guild's settings in fields of its own and leaves the hall's GuildData alone while the
 * player types. Init copies the present values into the fields, and Save checks the two texts and
 * sends everything in one request. The chosen mark is the exception to the quiet editing: the
 * hall's banner previews it at once, and Dismiss draws the banner again from the stored data.
 */
namespace Brimoth;

/// <summary>The master's settings: mark, introduction, notice and join way, saved with one request.</summary>
public sealed class CompGuildSetting : GuildSheet
{
    private const int IntroduceHint = 51512;
    private const int NoticeHint = 51514;

    private PopupGuild? _hall;
    private string _mark = "";

    private UIInput Introduce => Node.Require<UIInput>("IntroduceSetting");

    private UIInput Notice => Node.Require<UIInput>("NoticeSetting");

    private JoinWayChoice JoinWay => Node.Require<JoinWayChoice>("JoinWay");

    public void Init(PopupGuild hall)
    {
        _hall = hall;
        Show();
        var (guild, config) = (hall._guildData, TableManager.Require<DesignGameConfig>());
        Fill(Introduce, config._guildIntroductionMaxLength, IntroduceHint, guild._introduce);
        Fill(Notice, config._guildNoticeMaxLength, NoticeHint, guild._notice);
        JoinWay.Init(guild._joinWay);
        SelectGuildMark(guild._markSpriteName);
        Node.OnClick("Mark/GuildMarkSettingBtn", () => PopupManager.Open<PopupGuildMarkSelect>().Init(_mark, SelectGuildMark));
        Node.OnClick("OKBtn", Save);
    }

    /// <summary>The hall shows the saved mark again.</summary>
    protected override void Dismiss()
    {
        base.Dismiss();
        _hall?.InitGuildInfo();
    }

    private static void Fill(UIInput input, int limit, int hint, string value) =>
        (input.CharacterLimit, input.Hint, input.Value) = (limit, Texts.Get(hint), value);

    private void SelectGuildMark(string markName)
    {
        // The mark picker is a popup of its own and may call back after this sheet is gone.
        if (!this.Alive())
        {
            return;
        }

        _mark = markName;
        Node.SetIcon("Mark/Banner/GuildMarkSetting", markName);
        _hall?.Node.SetIcon("LeftInfo/Banner/GuildMark", markName);
    }

    /// <summary>After a refusal the sheet comes back with what was typed.</summary>
    private void Save()
    {
        if (GuildRules.IsProhibited(Notice.Value) || GuildRules.IsProhibited(Introduce.Value))
        {
            MsgBox.Notice(Texts.ProhibitedWords);
            return;
        }

        var www = WebConnector.Add<WWWUpdateGuildSetting>();
        www._callBack = call =>
        {
            // Show only activates the sheet and wires its close buttons. It does not call Fill, so
            // the fields keep their text for another try.
            if (!call.IsApplied && this.Alive())
            {
                Show();
            }
        };
        var isSent = www.Send(req =>
        {
            req.MarkSpriteName = _mark;
            req.Notice = Notice.Value;
            req.Introduction = Introduce.Value;
            req.JoinWay = JoinWay.Selected;
        });
        // Hides the sheet only when the request went out. Dismiss is not used here, because it
        // would put the old mark back on the banner.
        Node.SetActive(!isSent);
    }
}
