using Engine.Widgets;

namespace Brevant;

/// <summary>Nothing on a screen is written in letters that one has to lean forward for.</summary>
internal sealed class LetterSizeCheck : IContentCheck
{
    private const float Least = 14;

    public IEnumerable<string> Check(EngineObject asset) =>
        from label in (asset as GameObject)?.GetAllInChildren<Label>(true) ?? []
        where label.Size < Least && Canvas.Of(label.Transform)?.IsInWorld != true
        select $"{label.Transform.Parent?.GameObject.Name}/{label.GameObject.Name} has letters of {label.Size}: the smallest are {Least}";
}
