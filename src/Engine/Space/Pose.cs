using System.Numerics;

namespace Morvex.Engine;

/// Where the joints of a model are, as the shader wants them: three rows for each.
static class Pose
{
    /// Fills in the rows and tells how many joints there are; things without a skeleton have one.
    public static int Of(Model model, Animator? animator, in Matrix4x4 place, Span<Vector4> rows)
    {
        var skeleton = model.Skeleton;
        if (skeleton.Length == 0)
        {
            Put(place, rows);
            return 1;
        }
        int count = Math.Min(skeleton.Length, SpaceDevice.MaxJoints);
        Span<Quaternion> turns = stackalloc Quaternion[count];
        Span<Matrix4x4> joints = stackalloc Matrix4x4[count];
        float lift = 0;
        if (animator != null) lift = animator.Turn(model, turns);
        else turns.Fill(Quaternion.Identity);
        for (int i = 0; i < count; i++)
        {
            var joint = skeleton[i];
            joints[i] = Matrix4x4.CreateTranslation(-joint.At) * Matrix4x4.CreateFromQuaternion(turns[i]) * Matrix4x4.CreateTranslation(joint.At)
                * (joint.Parent >= 0 && joint.Parent < i ? joints[joint.Parent] : Matrix4x4.CreateTranslation(0, lift, 0) * place);
            Put(joints[i], rows[(3 * i)..]);
        }
        return count;
    }

    static void Put(in Matrix4x4 m, Span<Vector4> rows)
    {
        rows[0] = new(m.M11, m.M21, m.M31, m.M41);
        rows[1] = new(m.M12, m.M22, m.M32, m.M42);
        rows[2] = new(m.M13, m.M23, m.M33, m.M43);
    }
}
