/*
 * Keeps one plan per class with two delegates, each emitted at its first use and reused
 * afterwards: one runs the parameterless constructor, the other carries the authored fields from
 * one existing object to another. Because they are separate, a caller can make every object of a
 * tree before it fills any field. AuthoredFields decides which fields count, ValueCopy how the
 * value of each is copied.
 */
using System.Reflection;
using System.Reflection.Emit;

namespace Engine;

/// <summary>How the authored fields of one class are copied; compiled when the first object of it is copied.</summary>
internal sealed class CopyPlan
{
    private static readonly Dictionary<Type, CopyPlan> plans = [];

    private readonly Type type;
    private Action<object, object>? copyFields;
    private Func<object>? make;

    private CopyPlan(Type type) => this.type = type;

    public static CopyPlan Of(Type type)
    {
        if (!plans.TryGetValue(type, out var plan))
            plans.Add(type, plan = new CopyPlan(type));
        return plan;
    }

    public object Make() => (make ??= CompileMake())();

    /// <summary>
    /// Both objects must be of the plan's class or derived from it, since the emitted code casts
    /// nothing.
    /// </summary>
    public void CopyFields(object source, object target) => (copyFields ??= CompileCopy())(source, target);

    private Func<object> CompileMake()
    {
        var method = new DynamicMethod("Make", typeof(object), [], type.Module, skipVisibility: true);
        var code = method.GetILGenerator();
        // Needs a parameterless constructor, public or not. Fields that aren't authored keep what
        // it gives them.
        code.Emit(OpCodes.Newobj, type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, [])!);
        code.Emit(OpCodes.Ret);
        return method.CreateDelegate<Func<object>>();
    }

    // Emitted by hand, because expression trees take tens of milliseconds to get going.
    private Action<object, object> CompileCopy()
    {
        var method = new DynamicMethod("Copy", null, [typeof(object), typeof(object)], type.Module, skipVisibility: true);
        var code = method.GetILGenerator();
        foreach (var field in AuthoredFields.Of(type))
        {
            // Does target.f = copier(source.f) for one field. Stfld expects the object beneath the
            // value, so the target is pushed before the source.
            code.Emit(OpCodes.Ldarg_1);
            code.Emit(OpCodes.Ldarg_0);
            code.Emit(OpCodes.Ldfld, field);
            if (ValueCopy.CopierOf(field.FieldType) is { } copier)
                code.Emit(OpCodes.Call, copier);
            code.Emit(OpCodes.Stfld, field);
        }
        code.Emit(OpCodes.Ret);
        return method.CreateDelegate<Action<object, object>>();
    }
}
