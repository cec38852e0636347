using Engine.Widgets;

namespace Brevant;

/// <summary>Hears of each press beside the words of a lesson.</summary>
public sealed class BesideWords : Component, IPointerDown
{
    public void OnPointerDown(PointerEvent pointer) => GameObject.GetInParent<DialogueSystemPopup>()?.LeaveFor(pointer);
}
