/*
 * Shows an object while the pointer is over this one.
 */
using Engine.Widgets;

namespace Brevant;

/// <summary>What matters only to whoever looks closer.</summary>
public sealed class ShownWhilePointed : Component, IPointerEnter, IPointerExit
{
    [Authored] private GameObject? shown;

    public void OnPointerEnter(PointerEvent pointer) => shown?.SetActive(true);

    public void OnPointerExit(PointerEvent pointer) => shown?.SetActive(false);

    /// <summary>
    /// Switched off under the pointer, it might otherwise still be shown when it returns.
    /// </summary>
    protected override void OnDisabled() => shown?.SetActive(false);
}
