using Engine;
using Torvane;

namespace Brevant;

/// <summary>Finds keys and sentences that a document puts elsewhere in the picture than below the hero.</summary>
internal sealed class HintRowCheck : IContentCheck
{
    public IEnumerable<string> Check(EngineObject asset) =>
        from prompt in (asset as GameObject)?.GetAllInChildren<Prompt>(true) ?? []
        where prompt.Transform.Parent is not null && prompt.GameObject.GetInParent<HintRow>(true) is null && prompt.GameObject.GetInParent<FirstSteps>(true) is null
        select $"{prompt.Name} names a key outside the row below the hero (HintRow)";
}
