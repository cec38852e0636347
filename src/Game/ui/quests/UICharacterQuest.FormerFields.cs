/*
 * Moves the status objects set in five single fields over to the lists, because UpdateData
 * switches only the lists.
 */
namespace Torvane;

// Where there used to be one object for a state, there are several.
public partial class UICharacterQuest
{
    public GameObject? questOnGoingStatusObject;
    public GameObject? questTasksCompleteStatusObject;
    public GameObject? questCompleteStatusObject;
    public GameObject? questIsTrackingObject;
    public GameObject? questIsNotTrackingObject;

    public bool MigrateStatusObject()
    {
        var hasMoved = Move(ref questOnGoingStatusObject, questOnGoingStatusObjects);
        hasMoved |= Move(ref questTasksCompleteStatusObject, questTasksCompleteStatusObjects);
        hasMoved |= Move(ref questCompleteStatusObject, questCompleteStatusObjects);
        hasMoved |= Move(ref questIsTrackingObject, questIsTrackingObjects);
        // Move stands before hasMoved here: the other way round, || would skip the fifth move once
        // another had succeeded.
        return Move(ref questIsNotTrackingObject, questIsNotTrackingObjects) || hasMoved;
    }

    private static bool Move(ref GameObject? former, List<GameObject> objects)
    {
        // One that is already in its list isn't added twice, and its field keeps it.
        if (former is null || objects.Contains(former))
            return false;
        objects.Add(former);
        former = null;
        return true;
    }
}
