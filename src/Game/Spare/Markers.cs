namespace Brimoth;

/// <summary>Marks a node for its screen.</summary>
public sealed class SpritePos : Component;

/// <inheritdoc cref="SpritePos"/>
public sealed class LiveDataManager : Component;
