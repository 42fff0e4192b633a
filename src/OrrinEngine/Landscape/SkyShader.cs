namespace OrrinEngine;

/// <summary>The same sky as <see cref="SkyModel"/> for all shaders, so that dome, haze, water and polished metal agree.</summary>
static class SkyShader
{
    /// <summary>Height in metres at which the air has a third of its density at sea level.</summary>
    public const float AirHeight = 1400;

    /// <summary>
    /// Shader functions. skyAt(way) is the sky's light in a direction, hazeAt(way) the haze's colour there, hazeOver(point) the haze between the eye
    /// and a point (its amount in w), hazed(light, point) a surface's light after haze, and tone(light) the tone mapping that every shader ends with.
    /// </summary>
    public const string Functions = """
        float powerOf8(float x) { x *= x; x *= x; return x * x; }

        // 1 on the sun's side, -1 away from it
        float sunSide(vec3 way) { return dot(way.xz, uSun.xz) * inversesqrt((dot(way.xz, way.xz) + 1e-6) * (dot(uSun.xz, uSun.xz) + 1e-6)); }

        vec3 horizonAt(float side, vec3 away, vec3 below)
        {
            side = side * 0.5 + 0.5;
            side *= side * side;
            return mix(away, below, side * side);
        }

        vec3 skyAt(vec3 way)
        {
            float up = max(way.y, 0), near = powerOf8(max(dot(way, uSun), 0));
            vec3 sky = mix(uZenith.rgb, horizonAt(sunSide(way), uHorizonAway.rgb, uHorizonBelow.rgb), exp(-up * 5.6));
            sky = mix(sky, uMiddleSky.rgb, 0.55 * exp(-up * 2.2) * (1 - exp(-up * 9)));
            return mix(sky, uGlow.rgb, 0.50 * near + 0.40 * powerOf8(near));
        }

        vec3 hazeAt(vec3 way)
        {
            float side = sunSide(way);
            vec3 haze = horizonAt(side, mix(uZenith.rgb, uHorizonAway.rgb, 0.935), mix(uZenith.rgb, uHorizonBelow.rgb, 0.935));
            return mix(haze, uGlow.rgb, 0.5 * powerOf8(max(side, 0)));
        }

        // air thins out with height; the way through it is summed up from the eye to the point
        float hazeShare(vec3 point)
        {
            vec3 way = point - uEye;
            float far = length(way) * uAir.x, there = exp(-max(point.y, 0) / 1400);
            float thickness = abs(way.y) < 20 ? 0.5 * (uAir.y + there) : (uAir.y - there) * 1400 / way.y;
            float depth = far * thickness;
            return max(1 - exp(-depth * (0.55 + 0.45 * depth)), smoothstep(1.3, 1.9, far));
        }

        vec4 hazeOver(vec3 point)
        {
            vec4 look = uHazeNear + uHazeSteps * clamp(hazeShare(point) * 4 - vec4(0, 1, 2, 3), 0, 1);
            return vec4(hazeAt(point - uEye) * look.rgb, look.a);
        }

        vec3 hazed(vec3 light, vec3 point)
        {
            vec4 haze = hazeOver(point);
            return mix(light, haze.rgb, haze.a);
        }

        vec3 tone(vec3 light)
        {
            light *= uAir.z;
            return sqrt(clamp(light * (2.51 * light + 0.03) / (light * (2.43 * light + 0.59) + 0.14), 0, 1));
        }

        """;
}
