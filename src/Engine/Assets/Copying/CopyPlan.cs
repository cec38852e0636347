using System.Linq.Expressions;
using System.Reflection;

namespace Engine;

/// <summary>How one class is made and its authored fields are copied; worked out when it is first needed.</summary>
internal sealed class CopyPlan
{
    private static readonly Dictionary<Type, CopyPlan> plans = [];

    private Action<object, object>? copyFields;
    private readonly Type type;

    private CopyPlan(Type type)
    {
        this.type = type;
        var constructor = type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []);
        if (constructor is not null && !type.IsAbstract)
            Make = Expression.Lambda<Func<object>>(Expression.New(constructor)).Compile();
    }

    public Func<object>? Make { get; }

    public static CopyPlan Of(Type type)
    {
        if (!plans.TryGetValue(type, out var plan))
            plans.Add(type, plan = new CopyPlan(type));
        return plan;
    }

    public void CopyFields(object source, object target) => (copyFields ??= MakeCopier())(source, target);

    internal static Expression CopyOf(Expression value)
    {
        var copier = typeof(ValueCopy<>).MakeGenericType(value.Type).GetField(nameof(ValueCopy<int>.Copy))!.GetValue(null);
        return Expression.Invoke(Expression.Constant(copier), value);
    }

    private Action<object, object> MakeCopier()
    {
        var source = Expression.Parameter(typeof(object));
        var target = Expression.Parameter(typeof(object));
        var from = Expression.Variable(type);
        var to = Expression.Variable(type);
        var steps = new List<Expression>
        {
            Expression.Assign(from, Expression.Convert(source, type)),
            Expression.Assign(to, Expression.Convert(target, type)),
        };
        foreach (var field in AuthoredFields.Of(type))
        {
            var value = Expression.Field(from, field);
            steps.Add(
                Expression.Assign(Expression.Field(to, field), ValueCopy.IsCopiedPlain(field.FieldType) ? value : CopyOf(value))
            );
        }
        return Expression.Lambda<Action<object, object>>(Expression.Block([from, to], steps), source, target).Compile();
    }
}
