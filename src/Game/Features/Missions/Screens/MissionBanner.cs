/*
 * Fills in the name, note, picture and clock of the banner that the mission screens share. ShowEnd
 * and ShowDailyReset both go through ShowTime and use the same label, so the later call wins.
 */
namespace Brimoth;

/// <summary>The illustrated head of a mission screen ("Missions/Banner").</summary>
public sealed class MissionBanner : Component
{
    public void SetName(int textId) => Node.SetText("Words/Name", textId);

    public void SetPicture(string name) => Node.SetTexture("", new TextureData { _folder = "Missions/", _texture = name });

    public void SetNote(string note) => Node.SetText("Words/Note", note);

    /// <summary>An end that is far away is not shown.</summary>
    public void ShowEnd(DateTime end, int frameTextId = 0) => ShowTime(end, UpdateTimeLabel.eType.Remain, frameTextId);

    public void ShowDailyReset() => ShowTime(Util.GetNextDay(1), UpdateTimeLabel.eType.Refresh, frameTextId: 0);

    public void HideTime() => Node.SetActive("Words/RemainTime", false);

    private void ShowTime(DateTime time, UpdateTimeLabel.eType type, int frameTextId)
    {
        var label = Node.Require<UILabel>("Words/RemainTime/TimeLabel");
        // Reuses the clock of an earlier refresh, so that repeated calls don't pile up components
        // on the label.
        var clock = label.Node.GetOrAdd<UpdateTimeLabel>();
        (clock._type, clock._optionLanguageId, clock._updateTime) = (type, frameTextId, true);
        UpdateTimeLabel.Add(label.Node, time, type);
        // Reads the text that the line above has caused to be set, so the order matters. An empty
        // text hides the whole time row.
        Node.SetActive("Words/RemainTime", label.Text.Length > 0);
    }
}
