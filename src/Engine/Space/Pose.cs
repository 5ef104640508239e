namespace Morvex.Engine;

/// <summary>Calculates where a model's joints are at the moment.</summary>
static class Pose
{
    /// <summary>Writes each joint's transformation from the resting pose, in the model's own space. Returns the number of joints.</summary>
    public static int Of(Model model, Animator? animator, Span<Matrix4x4> joints)
    {
        int count = Math.Min(model.Skeleton.Length, joints.Length);
        Span<Quaternion> turns = stackalloc Quaternion[count];
        float lift = animator?.Turn(model, turns) ?? 0;
        if (animator == null)
            turns.Fill(Quaternion.Identity);
        for (int i = 0; i < count; i++)
        {
            var joint = model.Skeleton[i];
            joints[i] =
                Matrix4x4.CreateTranslation(-joint.At)
                * Matrix4x4.CreateFromQuaternion(turns[i])
                * Matrix4x4.CreateTranslation(joint.At)
                * (joint.Parent >= 0 && joint.Parent < i ? joints[joint.Parent] : Matrix4x4.CreateTranslation(0, lift, 0));
        }
        return count;
    }

    /// <summary>Writes the joints in the shader's format, in world space: three rows per joint. Models without a skeleton count as one joint.</summary>
    public static int Of(Model model, Animator? animator, in Matrix4x4 place, Span<Vector4> rows)
    {
        Span<Matrix4x4> joints = stackalloc Matrix4x4[SpaceDevice.MaxJoints];
        int count = Of(model, animator, joints);
        if (count == 0)
            joints[count++] = Matrix4x4.Identity;
        for (int i = 0; i < count; i++)
        {
            var m = joints[i] * place;
            rows[3 * i] = new(m.M11, m.M21, m.M31, m.M41);
            rows[3 * i + 1] = new(m.M12, m.M22, m.M32, m.M42);
            rows[3 * i + 2] = new(m.M13, m.M23, m.M33, m.M43);
        }
        return count;
    }
}
