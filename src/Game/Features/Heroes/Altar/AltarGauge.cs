namespace Brimoth;

/// <summary>The altar's experience bar, with a preview of the chosen offering behind it ("Heroes/AltarGauge").</summary>
public sealed class AltarGauge : Component
{
    public void Show(long offeredExp = 0)
    {
        var level = AltarManager.Instance.GetDesignAltar()!;
        var start = level.PrevLevel()?.needExp ?? 0;
        var (within, span) = (AltarManager.Instance.Get()._exp - start, level.IsMaxLevel() ? 0 : level.needExp - start);
        Node.SetGauge("Slider", within, span);
        Node.SetGauge("Slider2", within + offeredExp, span);
        Node.SetText("Label", level.IsMaxLevel() ? Texts.Get(Texts.Max) : $"{within + offeredExp:N0} / {span:N0}");
    }
}
