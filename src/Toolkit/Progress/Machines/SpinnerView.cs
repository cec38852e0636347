using Engine.Pictures;
using Torvane;

namespace Toolkit;

/// <summary>
/// A machine of wheels with faces. A result asks for some wheels to show one face; the others show different ones.
/// </summary>
public abstract partial class SpinnerView<tController, tMasterData> : RandomMachineView<tController, tMasterData>
    where tController : RandomMachineController<tMasterData>
    where tMasterData : RandomMachineMasterData
{
    protected GameObject spinnerObject = null!;
    protected GameObject[] wheelObjects = [];
    protected Particles?[] wheelParticles = [];

    /// <summary>Each wheel has its own, so that one can light up alone.</summary>
    protected Material[] mats = [];

    protected SpinnerPhysicalData physicalData = null!;

    /// <summary>At which angle each wheel shows a face.</summary>
    protected Dictionary<uint, float[]> resultDict = [];

    /// <summary>How many wheels must show which face.</summary>
    protected Dictionary<uint, (int Count, uint FaceId)> conditionDict = [];

    public Transform SpinnerTransform => spinnerObject.Transform;

    public override void OnAwake()
    {
        base.OnAwake();
        resultDict = [];
        conditionDict = [];
    }

    public override async Task Init(tController controller)
    {
        await base.Init(controller);
        if (machineObject?.Get<SpinnerCollector>() is not { } collector)
        {
            Log.Error($"{Name}: the machine '{machineAssetKey}' has no wheels");
            return;
        }
        spinnerObject = collector.ModelObject;
        wheelObjects = collector.WheelObjects;
        wheelParticles = collector.WheelParticles;
        mats = Array.ConvertAll(wheelObjects, wheel => wheel.GetInChildren<View>(includeInactive: true)!.OwnMaterial);
        collector.Remove();
        currentAngles = Array.ConvertAll(wheelObjects, wheel => wheel.Transform.LocalEuler.Length());
        currentSpeeds = new float[wheelObjects.Length];
        resultAngles = new float[wheelObjects.Length];
        spinCompleted = 0;
        for (var i = 0; i < wheelObjects.Length; i++)
            spinCompleted |= 1 << i;
    }

    public void InitSpinnerPhysicalData(SpinnerPhysicalData physicalData)
    {
        physicalData.Process();
        this.physicalData = physicalData;
    }

    /// <summary>A wheel stops within its first turn, so 360 is 0.</summary>
    public void Bind(uint faceId, float[] resultAngles) => resultDict[faceId] = Array.ConvertAll(resultAngles, Angles.Wrap);

    public void SetCondition(uint resultId, int count, uint faceId) => conditionDict[resultId] = (count, faceId);

    public override void SetResult(uint resultId)
    {
        var (count, faceId) = conditionDict[resultId];
        var faces = ChooseFaces(Math.Min(count, wheelObjects.Length), faceId).Shuffle();
        resultAngles = new float[faces.Length];
        for (var i = 0; i < faces.Length; i++)
            resultAngles[i] = resultDict[faces[i]][i];
        controller.SetResult(resultId);
    }

    // With too few faces for all wheels some come twice.
    private uint[] ChooseFaces(int count, uint faceId)
    {
        var faces = new uint[wheelObjects.Length];
        Array.Fill(faces, faceId, 0, count);
        var free = Enumerable.Range(1, Math.Max(1, physicalData.totalFace - 1)).Select(face => (uint)face).ToList();
        if (count > 0)
            free.Remove(faceId);
        for (var i = count; i < faces.Length; i++)
        {
            if (free.Count == 0)
            {
                Log.Error($"{Name}: {physicalData.totalFace} faces are too few for {faces.Length} wheels");
                free.Add(i > 0 ? faces[i - 1] : 1);
            }
            var index = SharedRandom.Range(0, free.Count);
            faces[i] = free[index];
            free.RemoveAt(index);
        }
        return faces;
    }
}
