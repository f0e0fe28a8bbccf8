namespace Brimoth.Pack;

/// <summary>
/// How an instrument sounds. Attack and Release are seconds; Decay is how much a held note fades in one; Spread is the detuning of
/// its two voices in cents; Bloom lets high partials come later, as a horn's do; Breath adds air. Pan is -1 to 1, Reverb is
/// the send level.
/// </summary>
internal sealed record Instrument(
    float Attack, float Release, float Decay, (float Multiple, float Strength)[] Partials, float Pan = 0, float Reverb = .25f,
    float Vibrato = 0, float Spread = 4, float Bloom = 0, float Breath = 0);
