namespace Engine.Pictures;

/// <summary>A model as it looks with this shape at full weight. It has the same corners as the model without.</summary>
[Serializable]
public class BlendShape
{
    public string name = "";
    public Model model = null!;
}
