/// <summary>Sets single coordinates of a transform. Each method returns the transform.</summary>
public static partial class ZarnExtensions
{
    [PublicApi]
    public static Transform LocalPositionX(this Transform transform, float x)
    {
        transform.LocalPosition = transform.LocalPosition with { X = x };
        return transform;
    }

    [PublicApi]
    public static Transform LocalPositionY(this Transform transform, float y)
    {
        transform.LocalPosition = transform.LocalPosition with { Y = y };
        return transform;
    }

    [PublicApi]
    public static Transform LocalPositionZ(this Transform transform, float z)
    {
        transform.LocalPosition = transform.LocalPosition with { Z = z };
        return transform;
    }

    [PublicApi]
    public static Transform PositionX(this Transform transform, float x)
    {
        transform.Position = transform.Position with { X = x };
        return transform;
    }

    [PublicApi]
    public static Transform PositionY(this Transform transform, float y)
    {
        transform.Position = transform.Position with { Y = y };
        return transform;
    }

    [PublicApi]
    public static Transform PositionZ(this Transform transform, float z)
    {
        transform.Position = transform.Position with { Z = z };
        return transform;
    }

    [PublicApi]
    public static Transform EulerAnglesX(this Transform transform, float x)
    {
        transform.Euler = transform.Euler with { X = x };
        return transform;
    }

    [PublicApi]
    public static Transform EulerAnglesY(this Transform transform, float y)
    {
        transform.Euler = transform.Euler with { Y = y };
        return transform;
    }

    [PublicApi]
    public static Transform EulerAnglesZ(this Transform transform, float z)
    {
        transform.Euler = transform.Euler with { Z = z };
        return transform;
    }

    [PublicApi]
    public static Transform LocalEulerAnglesX(this Transform transform, float x)
    {
        transform.LocalEuler = transform.LocalEuler with { X = x };
        return transform;
    }

    [PublicApi]
    public static Transform LocalEulerAnglesY(this Transform transform, float y)
    {
        transform.LocalEuler = transform.LocalEuler with { Y = y };
        return transform;
    }

    [PublicApi]
    public static Transform LocalEulerAnglesZ(this Transform transform, float z)
    {
        transform.LocalEuler = transform.LocalEuler with { Z = z };
        return transform;
    }

    [PublicApi]
    public static Transform LocalScaleX(this Transform transform, float x)
    {
        transform.LocalScale = transform.LocalScale with { X = x };
        return transform;
    }

    [PublicApi]
    public static Transform LocalScaleY(this Transform transform, float y)
    {
        transform.LocalScale = transform.LocalScale with { Y = y };
        return transform;
    }
}
