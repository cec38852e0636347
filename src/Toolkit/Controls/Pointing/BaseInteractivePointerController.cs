/*
 * Follows what lies under the pointer and turns it into calls on a single focus object. Process
 * looks again once the delay has passed: the derived RaycastProcess finds a hit, and
 * InteractObject either updates the focus or replaces it by what Create returns. Clicks and moves
 * arrive between looks through the mouse listeners, and go to the current focus. Init has to come
 * before Process, and Dispose takes off the listeners that Init added.
 */
using Engine.Pictures;
using Engine.Widgets;
using Toolkit;

namespace QEL;

/// <summary>Keeps one object for what lies under the pointer, and tells it when the pointer comes, stays, clicks and goes.</summary>
public abstract class BaseInteractivePointerController
{
    protected Camera camera = null!;
    protected InputController inputController = null!;
    protected InteractiveObject? focusObject;

    /// <summary>If there are any, nothing else counts.</summary>
    protected List<GameObject> interestObjectList = [];

    /// <summary>
    /// The value of Time.Now at the last look.
    /// </summary>
    protected double raycastTimer;

    /// <summary>Seconds from one look to the next.</summary>
    protected float delayRaycastTime;

    protected int layerMask;

    public bool IsActive { get; set; }

    public virtual void Init(Camera camera, InputController inputController)
    {
        (this.camera, this.inputController) = (camera, inputController);
        inputController.MouseController.AddClickListener(MouseController.LeftButton, OnClick);
        inputController.MouseController.AddMoveListener(OnMouseMove);
        // Objects that were added before Init are forgotten.
        interestObjectList = [];
    }

    public virtual void InitData(float delay, int layerMask) => (delayRaycastTime, this.layerMask) = (delay, layerMask);

    public virtual void Dispose()
    {
        inputController.MouseController.RemoveClickListener(MouseController.LeftButton, OnClick);
        inputController.MouseController.RemoveMoveListener(OnMouseMove);
    }

    public void ChangeDelay(float delay) => delayRaycastTime = delay;

    public void AddInterestObject(GameObject interest) => interestObjectList.Add(interest);

    public void RemoveInterestObject(GameObject interest) => interestObjectList.Remove(interest);

    public void ClearInterestObject() => interestObjectList.Clear();

    /// <summary>False begins the next wait.</summary>
    public bool IsSkipFrame()
    {
        // With a delay of 0.5 and the last look at 5, a call at 5.25 is skipped and one at 5.5
        // looks again.
        if (Time.Now - raycastTimer < delayRaycastTime)
            return true;
        raycastTimer = Time.Now;
        return false;
    }

    /// <summary>Once a frame.</summary>
    public virtual void Process()
    {
        // The delay holds back looks but not the loss of focus: when inactive or over a widget,
        // Process goes straight to Dismiss.
        var canSee = IsActive && !Pointers.IsOverWidget;
        if (canSee && IsSkipFrame())
            return;
        // A hit that isn't in a list with entries counts as no hit, so the focus is dropped.
        if (canSee && RaycastProcess() is { } interest && (interestObjectList.Count == 0 || interestObjectList.Contains(interest.GameObject)))
            InteractObject(interest);
        else
            Dismiss();
    }

    /// <summary>What takes part in the name of a thing; none if it's of no interest.</summary>
    protected abstract InteractiveObject? Create(InterestObject interest);

    protected abstract InterestObject? RaycastProcess();

    protected virtual void InteractObject(InterestObject interest)
    {
        // The same thing keeps its focus object, so OnEnter isn't repeated while the pointer
        // stays; only the position is renewed.
        if (focusObject is not null && focusObject.GameObject == interest.GameObject)
        {
            focusObject.HitPosition = interest.HitPosition;
            focusObject.Update();
            return;
        }
        // The old focus leaves before the new one is created and entered. If Create returns null,
        // there is no focus, and the next look asks it again.
        Dismiss();
        focusObject = Create(interest);
        if (focusObject is null)
            return;
        // A GameObject that Create has set itself is kept.
        focusObject.GameObject ??= interest.GameObject;
        focusObject.HitPosition = interest.HitPosition;
        focusObject.OnEnter();
    }

    public virtual void Dismiss()
    {
        // Does nothing without a focus, so repeated calls tell an object only once that it was
        // left.
        focusObject?.OnLeave();
        focusObject = null;
    }

    /// <summary>
    /// Goes to what the last look found; no new ray is cast for the click.
    /// </summary>
    protected virtual void OnClick(Vector2 position) => focusObject?.OnClick();

    protected virtual void OnMouseMove(Vector2 delta) => focusObject?.OnMouseOver();
}
