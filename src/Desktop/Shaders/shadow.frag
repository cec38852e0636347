#version 330
#ifdef PLANT
in vec3 beam;
#endif

void main()
{
#ifdef PLANT
    // The sun comes through crowns in flecks, many here and none there, or whoever stands below one would do so on a dark sheet.
    // All leaves on its way leave the same ones open.
    if (beam.z > 0.5)
    {
        vec2 bent = beam.xy + 0.3 * sin(beam.yx * vec2(2.7, 3.1));
        float fleck = sin(bent.x * 2.9 + 1.4 * sin(beam.y * 0.83)) * sin(bent.y * 2.6 + 1.3 * sin(beam.x * 0.71 + 0.9));
        if (fleck > 0.42 - 0.4 * sin(beam.x * 0.53 + 1.2 * sin(beam.y * 0.37)) * sin(beam.y * 0.47))
            discard;
    }
#endif
}
