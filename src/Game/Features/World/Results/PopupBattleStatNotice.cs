using System.Globalization;
using System.Numerics;

namespace Brimoth;

/// <summary>A passing banner with the combat power that the player has gained.</summary>
public sealed class PopupBattleStatNotice : PopupCelebration
{
    private const int CaptionText = 818001;

    /// <summary>From its place over the field up to the title of a screen, whose tabs it would cover.</summary>
    private static readonly Vector3 ToTitle = new(0, 150, 0);

    public void InitPopup(BigInteger point)
    {
        if (PopupManager.IsFieldHidden())
        {
            Node.Position += ToTitle;
        }

        Node.SetText("AniRoot/BattleStatLabel", $"+ {UnitNumberLabel.ConvertUnitText(point.ToString(CultureInfo.InvariantCulture))}");
        CelebrateAndClose(Texts.Get(CaptionText));
    }
}
