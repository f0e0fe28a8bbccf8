/*
 * Writes a caption and the current time into the node's UILabel. GetLanguageId gives 0 for
 * currentTime, the type that Add sets, so the inherited OnUpdate calls UpdateTime every
 * _updateSeconds even without _updateTime.
 */
namespace Brimoth;

/// <summary>Shows the time of day as the player's language has it.</summary>
public sealed class UpdateCurrentTimeLabel : UpdateTimeLabel
{
    private const int CaptionText = 57522;

    public static UpdateCurrentTimeLabel Add(Node obj)
    {
        var label = obj.GetOrAdd<UpdateCurrentTimeLabel>();
        label._type = eType.currentTime;
        return label;
    }

    public override void UpdateTime()
    {
        if (Node.Get<UILabel>() is { } label)
        {
            var time = TableManager.Get<DesignStandardTime>()?.GetStandardTime(Option.GetLanguage(), Util.GetCurrentTime(), writeUTC: true);
            label.Text = $"{Texts.Get(CaptionText)} {time}";
        }
    }
}
