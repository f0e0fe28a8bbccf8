namespace Brimoth.Engine;

/// <summary>A picture that stands in for a part of a figure: its middle lies on the part's pivot, and it gets no rim.</summary>
public sealed record RigPicture(Texture Texture, float Scale);
