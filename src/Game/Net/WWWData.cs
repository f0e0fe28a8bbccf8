namespace Brimoth;

/// <summary>One call to the game server: its request, its answer, and what happens with it.</summary>
public abstract partial class WWWData : Component
{
}
