namespace Engine.Widgets;

/// <summary>Children from left to right.</summary>
public sealed class RowLayout : LineLayout
{
    private protected override int Axis => 0;
}
